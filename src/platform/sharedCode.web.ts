/** Where the build has left what several bundles share; the browser has begun to fetch it. */
const address = () => document.querySelector<HTMLLinkElement>('#shared-code')?.href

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
