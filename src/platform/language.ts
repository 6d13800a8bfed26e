import { getLocales } from 'expo-localization'

/** The tags of the phone's languages, the preferred one first. */
export function preferredLanguages(): readonly string[] {
  return getLocales().map((locale) => locale.languageTag)
}

/** Whether the phone's preferred language is written from right to left. */
export const isRightToLeft = getLocales()[0]?.textDirection === 'rtl'

/** Does nothing on phones: only web pages declare their language. */
export const declareLanguage = (_tag: string) => {}
