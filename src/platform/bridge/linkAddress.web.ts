/**
 * On pages loaded over https, browsers block unencrypted links. If the simulator serves such a page,
 * there is a tunnel or proxy in front of it, which also accepts encrypted ones. Builds with a cloud
 * host, as in development, aren't served by the simulator.
 */
export const linkAddress = (url: string) =>
  location.protocol === 'https:' && !process.env.EXPO_PUBLIC_CLOUD_HOST
    ? `wss://${location.host}/bridge`
    : url
