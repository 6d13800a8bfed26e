/** Only browsers need another address than the given one. */
export const linkAddress = (url: string) => url
