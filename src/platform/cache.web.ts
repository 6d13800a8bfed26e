/** Deletes the app's cached files, which can be loaded again. */
export async function cleanCache() {
  // Pages without HTTPS have no `caches`.
  if (!('caches' in globalThis)) return
  for (const name of await caches.keys()) await caches.delete(name)
}
