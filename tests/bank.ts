import type { BackOffice } from '#back-office/index'

async function ask(backOffice: BackOffice, path: string, body?: object) {
  const reply = await backOffice.fetch(new Request(new URL(`/lite-api/demo/${path}`, location.href), {
    method: body ? 'POST' : 'GET',
    headers: { 'Content-Type': 'application/json' },
    body: body && JSON.stringify(body),
  }))
  const answer = await reply.json()
  if (answer.code !== 200)
    throw new Error(answer.msg)
  return answer.data
}

/** The wallets' bank does what waits for it, as in the demo tray: `await bank(backOffice, '申请开通钱包', '拒绝', '照片不清晰')`. */
export async function bank(backOffice: BackOffice, text: string, choice: string, input?: string) {
  const { tasks } = await ask(backOffice, 'bank')
  const task = tasks.find((task: { text: string }) => task.text.includes(text))
  if (!task)
    throw new Error(`The bank has no such task: ${text}`)
  await ask(backOffice, 'bank', { key: task.key, choice, input: input ?? task.input })
}

/** What stands on the next licence or identity card that somebody photographs. */
export const writeDocument = (backOffice: BackOffice, document: { kind: 'licence' | 'identity', name: string, cardNo: string, type?: 2 | 3 }) =>
  ask(backOffice, 'document', document)
