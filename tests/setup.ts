import { beforeEach } from 'vitest'
import { written } from './written'

// What the app writes of its requests reaches the terminal for failed tests only: each line on its way there costs more than the request.
beforeEach(({ onTestFailed }) => {
  written.lines.length = 0
  onTestFailed(() => written.lines.forEach(line => written.warn(...line)))
})
