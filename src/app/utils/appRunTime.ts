/** Runtime state outside of the store: no screen re-renders when it changes. */
export const AppRunTime = {
  /** Id of the gateway whose device list is loaded; reset by a switch of houses. */
  loadedGwId: '',
  /**
   * Id of the house that the user is deleting or leaving. For this house, the app doesn't show the
   * dialog that a house was deleted.
   */
  endedHouseId: '',
  /** Navigation keys of the camera pages on which the call has ended or failed. */
  endedCalls: new Set<string>(),
}
