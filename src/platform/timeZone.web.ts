/** Browsers follow the time zone by themselves. */
export const watchTimeZone = () => () => {}
