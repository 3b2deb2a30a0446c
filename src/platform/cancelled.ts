/** For `catch`: plugins reject when the user cancels, which is no failure and gives undefined. */
export function cancelled(code: string) {
  return (error: { code?: string }): undefined => {
    if (error.code !== code)
      throw error
  }
}
