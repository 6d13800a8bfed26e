/** How the control sheet is laid out: a tile's services as a list, one of them, or the full screen. */
export type ViewMode = 'model_list' | 'model' | 'full'

/** What the control sheet hands every panel. */
export interface ControlViewProps {
  devId: string
  epNum: number
  viewMode: ViewMode
  /** Which face of the sheet is up: the panel, or the settings over it. */
  mainContent: 'ctrl' | 'setting'
  /** A panel that follows a drag of its own takes the sheet's away with false, and gives it back. */
  shouldParentPan?(enabled: boolean): void
}

export interface LockPanelProps extends ControlViewProps {
  shareTempPassClick(): void
  moreMessageClick(): void
}
