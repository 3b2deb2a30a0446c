function toBase64(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '')
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(content)
  })
}

/** As a browser sends a form. Safari 26 can't read the bytes of one with files, so nobody asks it to. */
function writeForm(form: FormData) {
  const boundary = `----form${Math.random().toString().slice(2)}`
  const quoted = (name: string) => `"${name.replace(/["\r\n]/g, character => encodeURIComponent(character))}"`
  const parts = [...form].flatMap(([name, value]) => [
    `--${boundary}\r\nContent-Disposition: form-data; name=${quoted(name)}`,
    ...typeof value === 'string'
      ? ['\r\n\r\n', value]
      : [`; filename=${quoted(value.name)}\r\nContent-Type: ${value.type || 'application/octet-stream'}\r\n\r\n`, value],
    '\r\n',
  ])
  return { content: new Blob([...parts, `--${boundary}--\r\n`]), type: `multipart/form-data; boundary=${boundary}` }
}

/** `fetch` through the phone's own HTTP: a web view's would be cross-origin. Of the answer only the body is known. */
export async function nativeFetch(address: string, { method = 'GET', headers, body }: RequestInit): Promise<Response> {
  const { Shell } = await import('./shell')
  const form = body instanceof FormData ? writeForm(body) : undefined
  const { text } = await Shell.request({
    method,
    address,
    headers: { ...(form && { 'Content-Type': form.type }), ...headers as Record<string, string> },
    body: body ? await toBase64(form?.content ?? await new Response(body).blob()) : undefined,
  })
  return new Response(text)
}
