/** Facts of this run of the app that no screen redraws for. */
export const AppRunTime = {
  /** The gateway's device list has arrived; a house switch starts over. */
  isGetDevlistDone: false,
}
