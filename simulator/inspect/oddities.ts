/** Special cases that a test can set for a device's statistics. */
export interface Oddities {
  /**
   * Times without a value in the charts, by the end of their time key: "07" for an hour, "12-24"
   * for a day.
   */
  missing: string[]
  /** Time zone of the time keys; default: the time zone of the house. */
  timeZone?: string
}
