/**
 * Overrides browser defaults: no automatic dark mode, which would make lamps that are off look lit;
 * the app's own focus ring; no line breaks inside Korean words; no scrollbars, which would take up
 * room.
 */
const style = document.createElement('style')
style.textContent = `
  :root { color-scheme: only light }
  :where(:focus-visible) { outline: 2px solid #126E5B; outline-offset: -2px }
  :where(:lang(ko)) { word-break: keep-all }
  * { scrollbar-width: none }
  ::-webkit-scrollbar { display: none }
`
document.head.append(style)
