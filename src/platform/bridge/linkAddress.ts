/** URL to connect to: the given one, except in browsers. */
export const linkAddress = (url: string) => url
