import { getLocales } from 'expo-localization'

/** The tags of the phone's languages, the preferred one first. */
export function preferredLanguages(): readonly string[] {
  return getLocales().map((locale) => locale.languageTag)
}

/** The phone's layout direction, which it has from its preferred language. */
export const isRightToLeft = getLocales()[0]?.textDirection === 'rtl'

/** Phones know what language they speak. */
export const declareLanguage = (_tag: string) => {}
