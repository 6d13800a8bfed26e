/** What tests want to be odd about the figures of a device. */
export interface Oddities {
  /** Ends of the keys that have no value, such as "07" for an hour or "12-24" for a day. */
  missing: string[]
  /** Where the house is, when the phone is elsewhere. */
  timeZone?: string
}
