/** Browsers have no log files, so everything goes to the console. */
export const log = {
  debug: (text: string) => console.debug(text),
  info: (text: string) => console.info(text),
  warn: (text: string) => console.warn(text),
  error: (text: string) => console.error(text),
}
