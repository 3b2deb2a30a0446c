/** Keeps texts beyond the run of the app. */
interface Shelf {
  write: (key: string, text: string) => unknown
  remove: (key: string) => unknown
  clear: () => unknown
}

function parse(text: string) {
  try {
    return JSON.parse(text)
  }
  catch {
    return text
  }
}

/** Values by key: read from memory, written through to the shelf in the order they were given. */
export function keepValues(shelf: Shelf) {
  // Texts, not objects, so that each reader has a copy of its own.
  const texts = new Map<string, string>()
  let last: Promise<unknown> = Promise.resolve()

  function inTurn(write: () => unknown): Promise<void> {
    const written = last.then(async () => void await write())
    // Also keeps a failure that nobody awaits from becoming an unhandled rejection.
    last = written.catch(error => console.error('Not stored:', error))
    return written
  }

  const values = {
    isEmpty: () => texts.size === 0,

    /** A text that isn't JSON comes back as it is. */
    get<Value>(key: string): Value | undefined {
      const text = texts.get(key)
      return text === undefined ? undefined : parse(text)
    },

    /** In memory at once; completes when the value is written, rejects when that failed. */
    set(key: string, value: unknown): Promise<void> {
      if (value === undefined)
        return values.remove(key)
      const text = JSON.stringify(value)
      texts.set(key, text)
      return inTurn(() => shelf.write(key, text))
    },

    remove(key: string): Promise<void> {
      texts.delete(key)
      return inTurn(() => shelf.remove(key))
    },

    clear(): Promise<void> {
      texts.clear()
      return inTurn(() => shelf.clear())
    },
  }

  /** What is read takes the place of what was in memory. */
  async function load(read: () => Promise<(readonly [key: string, text: string | null])[]>) {
    await last
    const found = await read()
    texts.clear()
    for (const [key, text] of found) {
      if (text !== null)
        texts.set(key, text)
    }
  }

  return { values, load }
}
