import type { Call, Edition, Operations } from './operation'
import type { CompanyTables, StoreTables } from './table'
import { ok, refuse } from './reply'

/** What waits for somebody outside the app. */
export interface Task {
  key: string
  text: string
  /** What they add, such as a reason, until they say otherwise. */
  input?: string
  choices: Record<string, (input: string) => unknown>
}

interface Tables { store: StoreTables, company: CompanyTables }

/** The demo tray plays them: it shows what waits under this name, and says what they decide. */
export const tasks = <E extends Edition>(name: string, tasksOf: (tables: Tables[E], call: Call<E>) => Task[]): Operations<E> => ({
  [`GET /demo/${name}`]: (call: Call<E>) => ok({ tasks: tasksOf(call.all as Tables[E], call).map(({ choices, ...task }) => ({ ...task, choices: Object.keys(choices) })) }),
  [`POST /demo/${name}`]: (call: Call<E>) => {
    const { key, choice, input = '' } = call.body
    const task = tasksOf(call.all as Tables[E], call).find(task => task.key === key) ?? refuse('已处理')
    const run = task.choices[choice] ?? refuse('不能这样处理')
    run(input)
    return ok()
  },
})
