/** Removes the files that the app keeps only to be faster. */
export async function cleanCache() {
  // A page from an unsafe address has none.
  if (!('caches' in globalThis)) return
  for (const name of await caches.keys()) await caches.delete(name)
}
