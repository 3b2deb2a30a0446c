import type { Id } from '@/records/reply'
import type { MachineProperties } from '@/records/stock'

export type Text = Id | null | undefined

/** A battery's health. Companies' records bring the "%" along. */
export const healthPercent = (health: string) => health && !String(health).includes('%') ? `${health}%` : health

export const batteryText = (health: Text) => Number.parseFloat(String(health)) ? `电池${healthPercent(String(health))}` : ''

/**
 * For a `<PropertyLine>`. Rows that name their fields otherwise are told which is which; what a card leaves out is
 * set to undefined: `propertyTexts({ ...row, systemVersion: undefined })`.
 */
export const propertyTexts = (machine: { [name in keyof MachineProperties]?: Text }): Text[] => [
  machine.memory,
  machine.color,
  machine.fineness,
  machine.buyChannel,
  batteryText(machine.batteryHealth),
  machine.guarantee,
  machine.systemVersion && `版本${machine.systemVersion}`,
]

export const newMachine = '新机'

/** For a `<MachineTitle>`: the grade of a used machine, "新机" for a new one. */
export const gradeTag = ({ machineType, fineness }: { machineType?: Text, fineness?: Text }): Text =>
  ({ 1: fineness, 2: newMachine })[Number(machineType)]
