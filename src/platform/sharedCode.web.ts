/** Where the build has put what several bundles share; a development build has no such thing. */
const address = () => document.getElementById('shared-code')?.dataset.src

let loading: Promise<void> | undefined

/** Runs the code that the areas share. It must be there before any of them. */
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
