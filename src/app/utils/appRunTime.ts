/** Runtime state outside of the store: no screen re-renders when it changes. */
export const AppRunTime = {
  /** Gateway whose device list is loaded; reset by a switch of houses. */
  loadedGwId: '',
  /** House that the user is deleting himself: no dialog has to inform him about it. */
  endedHouseId: '',
  /** Keys of the cards whose camera call has ended or failed. */
  endedCalls: new Set<string>(),
}
