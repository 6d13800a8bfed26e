/** Layout of the control sheet: the list of a tile's services, a single service, or full screen. */
export type ViewMode = 'model_list' | 'model' | 'full'

/** Props that the control sheet passes to every panel. */
export interface ControlViewProps {
  devId: string
  epNum: number
  viewMode: ViewMode
  /** View of the sheet that is in front: the panel or the settings. */
  mainContent: 'ctrl' | 'setting'
  /**
   * Called with false to handle a drag in the panel, so that the sheet ignores it, and with true
   * afterwards.
   */
  shouldParentPan?(enabled: boolean): void
}

export interface LockPanelProps extends ControlViewProps {
  shareTempPassClick(): void
  moreMessageClick(): void
}
