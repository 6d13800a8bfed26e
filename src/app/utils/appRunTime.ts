/** Runtime state outside of the store: no screen re-renders when it changes. */
export const AppRunTime = {
  /** Gateway whose device list is loaded; reset by a switch of houses. */
  loadedGwId: '',
  /**
   * Id of the house that the user is deleting. The dialog that reports a deleted house isn't shown
   * for it.
   */
  endedHouseId: '',
  /** Navigation keys of the camera pages on which the call has ended or failed. */
  endedCalls: new Set<string>(),
}
