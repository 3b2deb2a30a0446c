function toBase64(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '')
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(content)
  })
}

/** `fetch` through the phone's own HTTP: a web view's would be cross-origin. Of the answer only the body is known. */
export async function nativeFetch(address: string, { method = 'GET', headers, body }: RequestInit): Promise<Response> {
  const { Shell } = await import('./shell')
  const content = new Response(body)
  const type = content.headers.get('Content-Type')
  const { text } = await Shell.request({
    method,
    address,
    headers: { ...(type && { 'Content-Type': type }), ...headers as Record<string, string> },
    body: body ? await toBase64(await content.blob()) : undefined,
  })
  return new Response(text)
}
