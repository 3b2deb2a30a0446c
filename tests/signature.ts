/** A stroke of the customer's finger, or of a mouse. */
export function stroke(by: 'finger' | 'mouse' = 'finger') {
  const pad = document.querySelector('.van-signature canvas')!
  const { left, top } = pad.getBoundingClientRect()
  for (const [step, x, y] of [['start', 40, 40], ['move', 90, 90], ['move', 160, 50], ['end', 160, 50]] as const) {
    const place = { bubbles: true, cancelable: true, clientX: left + x, clientY: top + y }
    const touches = [new Touch({ identifier: 1, target: pad, ...place })]
    pad.dispatchEvent(by === 'finger'
      ? new TouchEvent(`touch${step}`, { ...place, touches, changedTouches: touches })
      : new MouseEvent({ start: 'mousedown', move: 'mousemove', end: 'mouseup' }[step], { ...place, buttons: step === 'end' ? 0 : 1 }))
  }
}
