const { warn } = console

/** What the app has written since the test began. */
export const written = { lines: [] as unknown[][], warn }
console.warn = (...line) => void written.lines.push(line)
