/**
 * Simulates the phone's Wi-Fi settings in a browser, as a dialog that isn't part of the app's own
 * UI.
 */
export function showNetworks(
  names: string[],
  current: string | undefined,
  join: (name: string) => void,
) {
  const page = document.createElement('dialog')
  page.setAttribute('aria-label', 'Wi-Fi')
  page.style.cssText =
    'width: 280px; padding: 16px; border: 0; border-radius: 14px; font: 16px system-ui'
  const title = document.createElement('b')
  title.textContent = 'Wi-Fi'
  page.append(title)
  for (const name of names) {
    const row = document.createElement('button')
    row.textContent = name === current ? `${name} ✓` : name
    row.style.cssText =
      'display: block; width: 100%; height: 44px; border: 0; border-top: 1px solid #ddd; background: none; font: inherit; text-align: start; cursor: pointer'
    row.onclick = () => {
      join(name)
      page.close()
    }
    page.append(row)
  }
  // A click on a row bubbles up with another target; only the backdrop and the dialog's own
  // padding have `page` itself.
  page.onclick = ({ target }) => target === page && page.close()
  // Runs however the dialog closes, also with Escape, so no closed dialog stays in the document.
  page.onclose = () => page.remove()
  // `showModal` throws if the dialog isn't in the document yet.
  document.body.append(page)
  page.showModal()
}
