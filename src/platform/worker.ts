/** What a worker answers to its one question: work that would hold the screen up goes on beside it. */
export async function answerOf<Answer>(worker: Worker, question: unknown): Promise<Answer> {
  try {
    return await new Promise((resolve, reject) => {
      worker.onmessage = ({ data }) => resolve(data)
      worker.onerror = reject
      worker.postMessage(question)
    })
  }
  finally {
    // Its memory goes with it, at once.
    worker.terminate()
  }
}
