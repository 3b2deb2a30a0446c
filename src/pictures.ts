/** The app's own pictures: line drawings on a grid of 24, in the colour of their place. */
const line = (drawing: string, color: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="${color}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round">${drawing}</svg>`)}`

const grey = '#8A8F99'
const amber = '#F0A800'

const tab = (drawing: string) => ({ selected: line(drawing, amber), unselected: line(drawing, grey) })

export const tabPictures = {
  home: tab('<path d="M4 11l8-7 8 7v8.5a.5.5 0 0 1-.5.5H15v-6H9v6H4.500a.5.5 0 0 1-.5-.5z"/>'),
  stock: tab('<path d="M4 7.5 12 3l8 4.500v9L12 21l-8-4.500zM4 7.500l8 4.5 8-4.500M12 12v9"/>'),
  find: tab('<circle cx="11" cy="11" r="7"/><path d="m16 16 5 5"/>'),
  statistics: tab('<path d="M5 20v-7M12 20V4M19 20v-11"/>'),
}

/** The middle of the store's tab bar. */
export const billingPicture = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><defs><linearGradient id="a" x2="0" y2="1"><stop stop-color="#FAE62F"/><stop offset="1" stop-color="#FFC950"/></linearGradient></defs><circle cx="24" cy="24" r="23" fill="url(#a)"/><g fill="none" stroke="#343434" stroke-width="2.4" stroke-linecap="round" stroke-linejoin="round"><path d="M16 13h16v22l-4-2.5-4 2.5-4-2.5-4 2.500z"/><path d="M20.5 20h7M20.5 26h7"/></g></svg>')}`

export const logo = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><rect width="96" height="96" rx="22" fill="#FDD345"/><rect x="29" y="16" width="38" height="64" rx="7" fill="#fff" stroke="#343434" stroke-width="4"/><path d="M39 36h18L39 58h18" fill="none" stroke="#343434" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/><path d="M44 71h8" stroke="#343434" stroke-width="3" stroke-linecap="round"/></svg>')}`

export const defaultAvatar = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" fill="#E9EAEE"/><circle cx="24" cy="19" r="8" fill="#A9AFBA"/><path d="M8 46a16 14 0 0 1 32 0z" fill="#A9AFBA"/></svg>')}`

export const brokenConnection = line('<path d="M2.5 9a14 14 0 0 1 5-3M12 5a14 14 0 0 1 9.5 4M5.5 12.500a9 9 0 0 1 5-2.4M15 11a9 9 0 0 1 3.5 1.500M9 16a4.5 4.5 0 0 1 6 0M12 19.500v.01M4 3l16 18"/>', grey)

export const emptyBox = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 120"><ellipse cx="80" cy="106" rx="62" ry="8" fill="#F1F2F5"/><g stroke="#C6CAD2" stroke-width="2.5" stroke-linejoin="round"><path d="M40 52 80 66v36L40 86z" fill="#F7F8FA"/><path d="M120 52 80 66v36l40-16z" fill="#ECEEF2"/><path d="M40 52 80 40l40 12-40 14z" fill="#fff"/><path d="M40 52 28 62l40 16 12-12zM120 52l12 10-40 16-12-12z" fill="#fff"/></g><g stroke="#FDD345" stroke-width="3" stroke-linecap="round"><path d="M80 14v12M58 20l5 9M102 20l-5 9"/></g></svg>')}`
