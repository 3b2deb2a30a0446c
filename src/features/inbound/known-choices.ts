import type { PreparedMachine } from './routes'
import type { ProductPropertyGroup } from '@/records/catalogue'

/** Lookups and the catalogue don't agree on whether a colour ends in "色". */
const bare = (color: string) => color.replaceAll('色', '')

/** The options that are what is known of the machine. */
export function knownChoices(groups: ProductPropertyGroup[], { memory, color }: Pick<PreparedMachine, 'memory' | 'color'>) {
  const choice = (field: string, fits: (option: string) => boolean) =>
    groups.find(({ value }) => value === field)?.list.find(({ value }) => fits(value))?.value
  return {
    memory: choice('memory', option => option === memory),
    color: choice('color', option => !!color && bare(option) === bare(color)),
  }
}
