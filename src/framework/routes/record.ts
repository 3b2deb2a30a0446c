export interface BarButton {
  text: string
  /** Font size in pixels. */
  size?: number
}

/** What is known of a screen before it is loaded. */
export interface RouteRecord {
  title?: string
  /** The screen places a `TitleBar` of its own. */
  ownBar?: boolean
  background?: string
  /** Colour of the bar's title and arrow. */
  text?: 'black' | 'white'
  buttons?: BarButton[]
  search?: { placeholder: string }
  /** Position among the tab screens; these are kept alive. */
  tab?: number
  /** A user's back on this screen leaves the app. */
  quit?: boolean
}

export const defineRoutes = <Path extends string>(routes: Record<Path, RouteRecord>) => routes
