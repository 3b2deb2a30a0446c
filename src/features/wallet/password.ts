const runs = ['0123456789', '9876543210']

/** Anything but six digits, six equal ones, or a run such as "345678". */
export const isWeakPayPassword = (text: string) =>
  text.length !== 6 || /^(.)\1*$/.test(text) || runs.some(run => run.includes(text))
