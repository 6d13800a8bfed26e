/** Special cases for a device's statistics. */
export interface Oddities {
  /** Ends of the keys without a value, such as "07" for an hour or "12-24" for a day. */
  missing: string[]
  /** Time zone of the house, if it differs from the phone's. */
  timeZone?: string
}
