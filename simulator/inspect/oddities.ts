/** Special cases that a test can set for a device's statistics. */
export interface Oddities {
  /**
   * Gaps in the charts: there is no value for times whose key ends with one of these texts. "07"
   * stands for an hour, "12-24" for a day.
   */
  missing: string[]
  /** Time zone of the time keys; default: the time zone of the house. */
  timeZone?: string
}
