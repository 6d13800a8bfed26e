/**
 * Overrides browser defaults: no automatic dark mode, which would make lamps that are off look lit;
 * no colours of a contrast theme, which would hide switches and sliders; the app's own focus ring;
 * no line breaks inside Korean words; no scrollbars, which would take up room; no text selection on
 * buttons, which a long press would start.
 */
const style = document.createElement('style')
style.textContent = `
  :root { color-scheme: only light; forced-color-adjust: none }
  :where(:focus-visible) { outline: 2px solid #126E5B; outline-offset: -2px }
  :where(:lang(ko)) { word-break: keep-all }
  * { scrollbar-width: none }
  ::-webkit-scrollbar { display: none }
  :where(button, [role=tab]) { -webkit-user-select: none; user-select: none }
`
document.head.append(style)

/**
 * React Native takes the window's height from `visualViewport`, which the keyboard makes lower:
 * sheets would shrink, and their text fields sink behind the keyboard. Without `visualViewport` it
 * takes the height of the page.
 */
Object.defineProperty(window, 'visualViewport', { value: undefined })
