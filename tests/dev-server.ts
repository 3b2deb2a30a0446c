import { runnerImport } from 'vite'
import { base } from '../vite.config.ts'

/** As the dev server runs the back office: without a page. Answers with the address of the photo, and what lies there. */
export async function uploadToServer(_: unknown, photo: string) {
  const { module } = await runnerImport<typeof import('../back-office/index.ts')>('./back-office/index.ts', { resolve: base.resolve, define: base.define })
  const backOffice = module.createBackOffice()
  const host = 'http://localhost'
  const body = new FormData()
  body.append('file', new File([photo], 'front.png', { type: 'image/png' }))
  const uploaded = await backOffice.fetch(new Request(`${host}/web-api/third/hw_obs/uploadFile`, { method: 'POST', body }))
  const { data: { url } } = await uploaded.json()
  return [url, await (await backOffice.fetch(new Request(host + url))).text()]
}

/** A form as a server reads it; its files as their names, types and bytes. */
export async function readForm(_: unknown, type: string, bytes: number[]) {
  const form = await new Response(Uint8Array.from(bytes), { headers: { 'Content-Type': type } }).formData()
  return Promise.all(Array.from(form, async ([field, value]) =>
    [field, typeof value === 'string' ? value : [value.name, value.type, [...await value.bytes()]]] as const))
}

declare module 'vitest/browser' {
  interface BrowserCommands {
    uploadToServer: (photo: string) => Promise<[address: string, photo: string]>
    readForm: (type: string, bytes: number[]) => Promise<[field: string, value: string | [name: string, type: string, bytes: number[]]][]>
  }
}
