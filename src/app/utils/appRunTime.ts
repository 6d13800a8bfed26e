/** Facts of this run of the app that no screen redraws for. */
export const AppRunTime = {
  /** The gateway's device list has arrived; a house switch starts over. */
  isGetDevlistDone: false,
  /** The house that the user deletes himself: he needn't be told that it is gone. */
  endedHouseId: '',
}
