/** Tones one after another, each with its pitch in hertz and its length in seconds. */
const sounds = {
  read: [[2000, 0.07]],
  added: [[880, 0.08], [1320, 0.14]],
  repeated: [[520, 0.09], [0, 0.05], [520, 0.09]],
  missing: [[300, 0.18], [200, 0.3]],
} satisfies Record<string, [pitch: number, length: number][]>

let speaker: AudioContext | undefined

/** For who looks at the machines, not at the phone. */
export function playSound(name: keyof typeof sounds) {
  speaker ??= new AudioContext()
  // A call or a while in the background has silenced it.
  speaker.resume()
  const tone = speaker.createOscillator()
  const volume = speaker.createGain()
  tone.connect(volume).connect(speaker.destination)
  let at = speaker.currentTime
  tone.start(at)
  for (const [pitch, length] of sounds[name]) {
    tone.frequency.setValueAtTime(pitch, at)
    at += length
  }
  // Cut off at once, it would crack.
  volume.gain.setTargetAtTime(0, at - 0.02, 0.005)
  tone.stop(at + 0.02)
}
