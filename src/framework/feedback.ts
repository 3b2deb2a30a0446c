import { reactive, shallowReactive } from 'vue'

export interface ToastOptions {
  /** Milliseconds. */
  duration?: number
  /** Touches wait until the toast has gone. */
  blocking?: boolean
}

export interface ModalOptions {
  /** "提示" unless said otherwise. */
  title?: string
  content: string
  confirmText?: string
  /** Empty for a modal that only informs. */
  cancelText?: string
  /** What is confirmed can't be taken back: the button is red. */
  danger?: boolean
}

/** Work on one thing after another. Whoever does it counts `at`, and begins nothing more once it is `stopped`. */
export interface Progress {
  text: string
  /** From 1. */
  at: number
  total: number
  stopped: boolean
}

interface Question<Answer> {
  answer: (answer: Answer) => void
}

/** What lies above every screen and survives navigation. */
export const feedback = shallowReactive({
  toast: undefined as { message: string, blocking: boolean } | undefined,
  /** Asked one after another. */
  modals: [] as readonly (ModalOptions & Question<boolean | undefined>)[],
  sheet: undefined as { choices: string[] } & Question<number | undefined> | undefined,
  progress: undefined as Progress | undefined,
  /** Texts of the waits under way; the newest shows. */
  waits: [] as readonly { text: string }[],
})

let toastTimer: ReturnType<typeof setTimeout> | undefined

export function resetFeedback() {
  clearTimeout(toastTimer)
  Object.assign(feedback, { toast: undefined, modals: [], sheet: undefined, progress: undefined, waits: [] })
}

/** One toast at a time; a new one takes the place of the last. */
export function toast(message: string, { duration = 2000, blocking = false }: ToastOptions = {}) {
  clearTimeout(toastTimer)
  feedback.toast = { message, blocking }
  toastTimer = setTimeout(() => feedback.toast = undefined, duration)
}

/**
 * Resolves with true when the user confirms, with false when they cancel, and with undefined when they go back.
 * Two quick taps ask once: a question that is being asked already resolves with undefined, too.
 */
export async function modal(options: ModalOptions): Promise<boolean | undefined> {
  if (options.cancelText !== '' && feedback.modals.some(({ title, content }) => title === options.title && content === options.content))
    return
  return new Promise((resolve) => {
    const question = {
      ...options,
      answer(confirmed?: boolean) {
        feedback.modals = feedback.modals.filter(other => other !== question)
        resolve(confirmed)
      },
    }
    feedback.modals = [...feedback.modals, question]
  })
}

/** An action sheet; resolves with the position of the choice, or undefined when the user cancels. */
export function choose(choices: string[]): Promise<number | undefined> {
  return new Promise((resolve) => {
    feedback.sheet?.answer(undefined)
    feedback.sheet = {
      choices,
      answer(choice) {
        feedback.sheet = undefined
        resolve(choice)
      },
    }
  })
}

/** Blocks touches and a user's back under a text until the returned function is called; toasts show above it. */
export function wait(text: string) {
  const mine = { text }
  feedback.waits = [...feedback.waits, mine]
  return () => {
    feedback.waits = feedback.waits.filter(other => other !== mine)
  }
}

/** Shows how far the work is until its `endProgress`, or until the user stops it. */
export const showProgress = (text: string, total: number): Progress =>
  feedback.progress = reactive({ text, at: 1, total, stopped: false })

export function endProgress(mine: Progress) {
  // That of the next work stays.
  if (feedback.progress === mine)
    feedback.progress = undefined
}

/** Whoever still asks, works or waits learns that the user has gone back. */
export function dismissQuestions() {
  feedback.sheet?.answer(undefined)
  feedback.modals.forEach(({ answer }) => answer(undefined))
  if (feedback.progress)
    stopProgress()
  feedback.waits = []
}

export function stopProgress() {
  feedback.progress!.stopped = true
  feedback.progress = undefined
}
