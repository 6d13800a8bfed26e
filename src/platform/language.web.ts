/** Phones name the script of Chinese; a browser leaves it to the country. */
const withScript = (tag: string) =>
  tag.startsWith('zh') ? new Intl.Locale(tag).maximize().toString() : tag

/** The tags of the browser's languages, the preferred one first. */
export const preferredLanguages = (): readonly string[] =>
  (navigator.languages.length ? navigator.languages : [navigator.language]).map(withScript)

const rightToLeft = ['ar', 'ckb', 'dv', 'fa', 'he', 'ks', 'ps', 'sd', 'ur', 'yi']

const [language = ''] = (preferredLanguages()[0] ?? '').split('-')

export const isRightToLeft = rightToLeft.includes(language)

/** The browser reads the texts aloud, chooses its fonts and offers translations by it. */
export const declareLanguage = (tag: string) => {
  document.documentElement.lang = tag
}
