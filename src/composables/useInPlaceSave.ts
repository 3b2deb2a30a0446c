import { fail, leaveField, saveUnseen, useScreen } from '@/framework'

/** Milliseconds after a change in which the next one still joins it. */
const pause = 400

/**
 * For what is saved as soon as it is changed, without a button: quick changes go together, one request at a time,
 * and the newest state always goes out last, also when the user leaves at once. `save` sends before it awaits anything,
 * and then holds no back: a screen whose user must hear of a refusal waits for `finish` in a guard of its own.
 */
export function useInPlaceSave(save: () => Promise<unknown>) {
  const { onHide, onUnload } = useScreen()
  let changed = false
  let timer: ReturnType<typeof setTimeout>
  let underWay: Promise<void> | undefined

  async function sendAll() {
    while (changed) {
      changed = false
      await saveUnseen(save).catch(fail)
    }
  }

  /** Resolves once nothing is left to be sent. */
  function finish() {
    clearTimeout(timer)
    return underWay ??= sendAll().finally(() => underWay = undefined)
  }

  /** What is being typed counts, too. */
  function leave() {
    leaveField()
    finish()
  }
  onHide(leave)
  onUnload(leave)
  // The app itself has ended.
  onScopeDispose(() => clearTimeout(timer))

  return {
    change() {
      changed = true
      clearTimeout(timer)
      timer = setTimeout(finish, pause)
    },
    finish,
  }
}
