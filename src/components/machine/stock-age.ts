/** The longer in stock, the more urgent; the tint is for cards. */
const bands = [
  { from: 30, color: '#EE0A24', tint: 'rgb(255 29 29 / 15%)' },
  { from: 15, color: '#FCA440', tint: 'rgb(255 158 29 / 15%)' },
]

export const stockAgeBand = (days: number | null | undefined) =>
  bands.find(({ from }) => Number(days) >= from) ?? { color: '#969799', tint: 'white' }
