import { pinyin } from 'pinyin-pro'

/** Answers each name with its pinyin, such as "chong qing shi". A character has the reading that it has within the name. */
addEventListener('message', ({ data: names }: MessageEvent<string[]>) =>
  postMessage(names.map(name => pinyin(name, { toneType: 'none', v: true }))))
