/** A reply that comes after its session has ended must not describe the next user. */
export async function ofThisSession<Reply>(session: () => { token: string }, call: () => Promise<Reply>, keep: (reply: Reply) => void) {
  const { token } = session()
  const reply = await call()
  if (token === session().token)
    keep(reply)
  return reply
}
