/**
 * Enter leaves a field, and does no more: keyboards send it with "完成", hand scanners after each number, and neither
 * means to sell or to publish. Nor does it tap a button again, which has the focus since it was tapped. Where it does mean
 * to go on, to search or to sign in, the form has `data-enter`.
 */
export function takeEnter(event: KeyboardEvent) {
  const field = event.target
  // Safari ends a composition before the key that does so.
  if (event.isComposing || event.keyCode === 229 || field instanceof HTMLTextAreaElement)
    return
  event.preventDefault()
  if (!(field instanceof HTMLInputElement))
    return
  if (field.form && 'enter' in field.form.dataset)
    field.form.requestSubmit()
  else
    field.blur()
}
