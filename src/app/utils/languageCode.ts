import { config } from '../config'
import { type LanguageCode } from '../store'

const codes: LanguageCode[] = ['id', 'ko', 'he', 'pt', 'vi', 'th', 'ar']

/**
 * The app's own code for the phone's language. It selects pictures and is sent to the cloud; the
 * language of the texts is selected elsewhere.
 */
export function languageCodeOf(tag: string, partnerId = config.partnerId): LanguageCode {
  if (partnerId !== 'tovik_app') return tag.includes('zh-') ? 'cn' : 'en'
  if (tag.includes('zh')) return tag.includes('zh-Hant') ? 'tw' : 'cn'
  return codes.find((code) => tag.includes(code)) ?? 'en'
}
