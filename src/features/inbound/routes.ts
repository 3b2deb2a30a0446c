import type { QualityReportForm } from '@/records/quality'
import type { Id } from '@/records/reply'
import type { MachineKind, MachineModel } from '@/records/stock'

/** What is known of a machine before it is booked in: from a lookup, a photo, or an earlier confirm form. */
export interface PreparedMachine extends Partial<MachineModel> {
  machineType?: MachineKind
  imeiNoFirst?: string
  color?: string
  memory?: string
  buyChannel?: string
  flowId?: Id
}

/** What the way from the billing tab through the model choice to the confirm form carries. */
export interface InboundRoute {
  machineType?: MachineKind
  params?: PreparedMachine
  /** A bookkeeping entry that still lacks its machine, and its amount. */
  flowId?: Id
  accountsAmount?: string
}

export interface ModelChoiceQuery extends InboundRoute {
  /** A machine in stock that gets another model. */
  editModlID?: Id
  /** The choice goes back to the screen beneath. */
  varidoEditModel?: boolean
}

export interface ConfirmQuery extends InboundRoute {
  model?: Id
  modelStr?: string
  category?: Id
  categoryStr?: string
  brand?: Id
  brandStr?: string
}

export interface EditedModel extends MachineModel {
  machineId: Id
  /** "1" used, "2" new. */
  machineType: string
}

/** The catalogue may not know its model. */
export type LookedUpMachine = Partial<MachineModel> & Required<Pick<PreparedMachine, 'imeiNoFirst' | 'color' | 'memory'>>

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/start/manual-entry/index': ModelChoiceQuery
    '/pages-store/start/confirm/index': ConfirmQuery
    /** `photo` is what a lookup has told of the machine. `again`: the form was there already, and gets its place back. */
    '/pages-company/purchase-enter-library/manual-entry/index': { photo?: LookedUpMachine, again?: boolean }
    /** `uuid` is that of a machine in the basket. */
    '/pages-company/purchase-enter-library/confirm/index': { uuid?: string, photo?: LookedUpMachine } & Partial<MachineModel>
    '/pages-company/purchase-enter-library/photo/index': { brand: string }
    /** The answer goes to the machine in the basket, or to the form that opened it. */
    '/pages-company/purchase-enter-library/quality/index': { uuid?: string, params?: Partial<QualityReportForm> }
  }
}

declare module '@/framework/screen' {
  interface ScreenMethods {
    /** Loads the machine again. */
    init: () => void
    editInit: (model: EditedModel) => void
  }
}
