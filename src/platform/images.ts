/** A smaller JPEG of a photo, as an address that `<img>` and `fetch` can read. `quality` in percent. */
export async function compressPhoto(address: string, quality = 30): Promise<string> {
  try {
    const photo = await createImageBitmap(await (await fetch(address)).blob())
    const canvas = new OffscreenCanvas(photo.width, photo.height)
    const context = canvas.getContext('2d')!
    // JPEG knows no transparency.
    context.fillStyle = '#FFFFFF'
    context.fillRect(0, 0, photo.width, photo.height)
    context.drawImage(photo, 0, 0)
    photo.close()
    return URL.createObjectURL(await canvas.convertToBlob({ type: 'image/jpeg', quality: quality / 100 }))
  }
  catch (error) {
    // A format that the phone can't draw goes out as it is.
    console.warn('Not compressed:', error)
    return address
  }
}
