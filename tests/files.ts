import { vi } from 'vitest'

/** The phone's own dialog, when the app opens it next, gives these files. */
export const giveFiles = (...files: File[]) => vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementationOnce(async function (this: HTMLInputElement) {
  await Promise.resolve()
  const given = new DataTransfer()
  files.forEach(file => given.items.add(file))
  this.files = given.files
  this.dispatchEvent(new Event('change'))
})
