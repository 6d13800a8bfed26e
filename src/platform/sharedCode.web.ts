/** URL of the chunk that several bundles share; undefined in development builds. */
const address = () => document.getElementById('shared-code')?.dataset.src

let loading: Promise<void> | undefined

/** Loads the chunk that the bundles share. Must run before any of them. */
export function loadSharedCode(): Promise<void> {
  const src = address()
  if (!src) return Promise.resolve()
  loading ??= new Promise((resolve, reject) => {
    const script = document.createElement('script')
    script.src = src
    script.onload = () => resolve()
    script.onerror = () => {
      script.remove()
      loading = undefined
      reject(new Error('shared code'))
    }
    document.head.append(script)
  })
  return loading
}
