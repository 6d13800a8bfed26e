import { getLocales } from 'expo-localization'
import { I18nManager, Platform } from 'react-native'

/** The tags of the phone's languages, the preferred one first. */
export function preferredLanguages(): string[] {
  return getLocales().map((locale) => locale.languageTag)
}

/** Phones know their layout direction; a browser has it from its language. */
export const isRightToLeft =
  Platform.OS === 'web' ? getLocales()[0]?.textDirection === 'rtl' : I18nManager.isRTL
