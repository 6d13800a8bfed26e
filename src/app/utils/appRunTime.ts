/** Facts of this run of the app that no screen redraws for. */
export const AppRunTime = {
  /** The gateway whose device list has arrived; a house switch starts over. */
  loadedGwId: '',
  /** The house that the user deletes himself: he needn't be told that it is gone. */
  endedHouseId: '',
  /** The cards, by their keys, whose camera has hung up or failed. */
  endedCalls: new Set<string>(),
}
