/** A short touch back, as a system keyboard gives it. Phones whose web view can't vibrate stay still. */
export const tick = () => void navigator.vibrate?.(10)
