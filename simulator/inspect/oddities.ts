/** Special cases for a device's statistics. */
export interface Oddities {
  /** Gaps in the charts, by the end of the time key: "07" for an hour, "12-24" for a day. */
  missing: string[]
  /** Time zone of the house, if it differs from the phone's. */
  timeZone?: string
}
