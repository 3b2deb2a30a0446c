/** What the back office says of newer versions. */
export interface VersionUpdate {
  /** One is offered. */
  isUpdate: boolean
  updateTips?: string | null
  /** 1: the user can't do without it. */
  forceupgrade?: number | string | null
  /** On Android the package, on iOS the app's page in the store. */
  updateUrl: string
  version?: string | null
}

/** Announces that the system will be down; the texts show as they are. */
export interface MaintenanceNotice {
  changeTime: string
  duration: string
  repairDate: string
}
