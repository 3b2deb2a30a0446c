/** The part of a JPEG in which a phone says how it was held: here, that the photo is to be turned right by a quarter. */
const quarterTurn = new Uint8Array([
  ...[0xFF, 0xE1, 0, 34],
  ...new TextEncoder().encode('Exif\0\0MM\0*\0\0\0\x08'),
  // One entry, the orientation: a short number, one of them, 6.
  ...[0, 1, 0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0],
  ...[0, 0, 0, 0],
])

/** The JPEG of a phone held upright, whose camera lies on its side. */
export const turnedByCamera = (photo: Blob) => new Blob([photo.slice(0, 2), quarterTurn, photo.slice(2)], { type: photo.type })
