/**
 * Adds the script to Chinese language tags (`zh-TW` to `zh-Hant-TW`), as browsers only name the
 * country.
 */
const withScript = (tag: string) =>
  tag.startsWith('zh') ? new Intl.Locale(tag).maximize().toString() : tag

/** The tags of the browser's languages, the preferred one first. */
export const preferredLanguages = (): readonly string[] =>
  (navigator.languages.length ? navigator.languages : [navigator.language]).map(withScript)

const rightToLeft = ['ar', 'ckb', 'dv', 'fa', 'he', 'ks', 'ps', 'sd', 'ur', 'yi']

const [language = ''] = (preferredLanguages()[0] ?? '').split('-')

export const isRightToLeft = rightToLeft.includes(language)

/**
 * Declares the page's language, by which browsers select voices and fonts. Also turns off the
 * browser's translation: it replaces text nodes, which React then can't update or remove.
 */
export const declareLanguage = (tag: string) => {
  document.documentElement.lang = tag
  document.documentElement.translate = false
}
