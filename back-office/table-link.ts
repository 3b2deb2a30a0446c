import { addressOf } from './modules/files'

/** Records as a table that spreadsheets open, at an address of its own. */
export async function tableLink<Row extends object>(name: string, columns: Record<string, keyof Row & string>, rows: Row[]) {
  const lines = [Object.keys(columns), ...rows.map(row => Object.values(columns).map(field => row[field]))]
  // Spreadsheets take a text with this mark for UTF-8, and long numbers after a tab for texts.
  const table = `\uFEFF${lines.map(cells => cells.map(cell => `"${/^\d{12}/.test(String(cell)) ? '\t' : ''}${String(cell ?? '').replaceAll('"', '""')}"`).join()).join('\r\n')}`
  return addressOf(new File([table], `${name}.csv`, { type: 'text/csv;charset=utf-8' }))
}
