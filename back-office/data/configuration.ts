/*
 * Fills the shared configuration table, keyed by configKey; values are strings, so a switch that
 * is on holds 'true' and not a boolean.
 */
import type { SharedTables } from '../table'
import { table } from '../table'

declare module '../table' {
  interface SharedTables {
    configuration: Table<{ configKey: string, configValue: string }>
  }
}

export function both(): Partial<SharedTables> {
  return {
    configuration: table('configKey', [
      { configKey: 'sys.open.dis', configValue: 'true' },
      { configKey: 'tongshou.open', configValue: 'true' },
      { configKey: 'wallet_ids', configValue: '1' },
    ]),
  }
}
