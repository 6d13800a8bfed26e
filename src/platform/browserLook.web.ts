/**
 * What browsers do by a taste of their own: pages darkened at night, on which what is off looks lit;
 * the ring around what a key has reached; and Korean words cut in two.
 */
const style = document.createElement('style')
style.textContent = `
  :root { color-scheme: only light }
  :where(:focus-visible) { outline: 2px solid #126E5B; outline-offset: -2px }
  :where(:lang(ko)) { word-break: keep-all }
`
document.head.append(style)
