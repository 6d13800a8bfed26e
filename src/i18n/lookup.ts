import { declareLanguage, isRightToLeft, preferredLanguages } from '@/platform/language'

import en from './tables/en.json'

export type TextKey = keyof typeof en
export type TextValues = Record<string, string | number | undefined>
type LanguageTable = Partial<Record<string, string>>

/** Lazy imports: the app loads only English and the language in use. */
const tables = {
  en: async () => ({ default: en }),
  zh: () => import('./tables/zh.json'),
  ar: () => import('./tables/ar.json'),
  he: () => import('./tables/he.json'),
  id: () => import('./tables/id.json'),
  ko: () => import('./tables/ko.json'),
  pt: () => import('./tables/pt.json'),
  th: () => import('./tables/th.json'),
  tw: () => import('./tables/tw.json'),
  vi: () => import('./tables/vi.json'),
} satisfies Record<string, () => Promise<{ default: LanguageTable }>>

export type Language = keyof typeof tables

const registry: Record<string, Language> = {
  en: 'en',
  zh: 'zh',
  ar: 'ar',
  he: 'he',
  id: 'id',
  ko: 'ko',
  pt: 'pt',
  th: 'th',
  tw: 'tw',
  vi: 'vi',
  'pt-PT': 'pt',
  pt_BR: 'pt',
  'zh-Hant': 'tw',
  'zh-Hant-TW': 'tw',
  'zh-Hant-HK': 'tw',
}

/**
 * Language for a locale tag such as "zh-Hant-TW". If the tag is unknown, tries again without its
 * last part; the default is English.
 */
export function languageOf(tag: string): Language {
  const parts = tag.split('-')
  while (parts.length) {
    const language = registry[parts.join('-')]
    if (language) return language
    parts.pop()
  }
  return 'en'
}

const firstRTLCharacter = /[\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC]/

/**
 * Puts a left-to-right mark before Hebrew or Arabic letters in a value: a sentence that begins with
 * them would otherwise be laid out from right to left.
 */
const withDirectionMark = (value: string) =>
  isRightToLeft ? value : value.replace(firstRTLCharacter, '\u200E$&')

const fill = (text: string, values: TextValues) =>
  text.replace(/%\{(\w+)\}|\{\{(\w+)\}\}/g, (placeholder, name1, name2) =>
    withDirectionMark(String(values[name1 ?? name2] ?? placeholder)),
  )

export function createLookup(table: LanguageTable) {
  /**
   * Text of a key. Falls back to English, and then to an empty text: a key that is built at run
   * time may be missing in all tables.
   */
  return (key: string, values?: TextValues) => {
    const text = table[key] ?? (en as LanguageTable)[key] ?? ''
    return values ? fill(text, values) : text
  }
}

let lookup = createLookup(en)
let language: Language = 'en'

export function setTexts(chosen: Language, table: LanguageTable) {
  language = chosen
  lookup = createLookup(table)
}

/**
 * Loads the texts in the phone's language. Must finish before the first render; the language then
 * stays the same until the next start.
 */
export async function loadTexts() {
  const chosen = languageOf(preferredLanguages()[0] ?? 'en')
  setTexts(chosen, (await tables[chosen]()).default)
  declareLanguage(chosen === 'tw' ? 'zh-Hant' : chosen)
}

/** Text of a key in the app's language, with English as the fallback. */
export const lan_str = (key: TextKey, values?: TextValues) => lookup(key, values)

/** Like `lan_str`, but for keys that are built at run time, such as `message_<code>`. */
export const lan_str_of = (key: string, values?: TextValues) => lookup(key, values)

/** Language of the texts: English if there is no table for the phone's language. */
export const textLanguage = () => language

/** Whether the phone lays screens out from right to left. */
export const isRTL = isRightToLeft
