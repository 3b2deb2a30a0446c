import type { colleague } from './launch'
import { expect } from 'vitest'

interface Task { key: string, text: string, input?: string, choices: string[] }

/** People outside the app do what waits for them, as in the demo tray: `await play(ask, 'xianyu', 'iPhone 13', '买下并付款')`. */
export async function play(ask: ReturnType<typeof colleague>, people: string, text: string | RegExp, choice: string, input?: string) {
  const { data } = await ask(`/demo/${people}`)
  const task = (data.tasks as Task[]).find(task => task.text.match(text) && task.choices.includes(choice))
  expect(await ask(`/demo/${people}`, { key: task?.key, choice, input: input ?? task?.input })).toMatchObject({ code: 200 })
}
