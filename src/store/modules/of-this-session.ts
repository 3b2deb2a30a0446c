interface Session { token: string }

/** A reply that comes after its session has ended must not describe the next user. */
export async function ofThisSession<Reply>(session: () => Session, call: () => Promise<Reply>, keep: (reply: Reply) => void) {
  const { token } = session()
  const reply = await call()
  if (token === session().token)
    keep(reply)
  return reply
}

/** What each session is told once, as long as nobody asks for it anew. */
export function oncePerSession<Reply>(session: () => Session, call: () => Promise<Reply>, keep: (reply: Reply) => void) {
  let asked: { token: string, reply: Promise<Reply> } | undefined

  function ask() {
    asked = { token: session().token, reply: ofThisSession(session, call, keep) }
    return asked.reply
  }

  return {
    ask,
    /** For the screens that depend on it, at each show: an answer that got lost hides nothing for the rest of the day. */
    async ensure() {
      const isKnown = asked?.token === session().token && await asked.reply.then(() => true, () => false)
      if (!isKnown)
        await ask()
    },
  }
}
