import { declareLanguage, isRightToLeft, preferredLanguages } from '@/platform/language'

import en from './tables/en.json'

export type TextKey = keyof typeof en
export type TextValues = Record<string, string | number | undefined>
type LanguageTable = Partial<Record<string, string>>

/** Loaded when chosen, so that a start pays for the phone's language and English only. */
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

/** The table for a language tag: the whole tag first, then without its last parts. */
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

/** Without the mark, a Hebrew or Arabic name turns round the sentence that begins with it. */
const withDirectionMark = (value: string) =>
  isRightToLeft ? value : value.replace(firstRTLCharacter, '\u200E$&')

const fill = (text: string, values: TextValues) =>
  text.replace(/%\{(\w+)\}|\{\{(\w+)\}\}/g, (placeholder, name1, name2) =>
    withDirectionMark(String(values[name1 ?? name2] ?? placeholder)),
  )

export function createLookup(table: LanguageTable) {
  /** A key built at run time that no table holds gives the empty text. */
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

/** Must be done before anything is shown; the language then stays until the next start. */
export async function loadTexts() {
  const chosen = languageOf(preferredLanguages()[0] ?? 'en')
  setTexts(chosen, (await tables[chosen]()).default)
  declareLanguage(chosen === 'tw' ? 'zh-Hant' : chosen)
}

/** The text of a key in the phone's language, English where that lacks it. */
export const lan_str = (key: TextKey, values?: TextValues) => lookup(key, values)

/** For keys that are built at run time, such as `message_<code>`. */
export const lan_str_of = (key: string, values?: TextValues) => lookup(key, values)

/** The language that the texts are in, which is English on a phone in a language without a table. */
export const textLanguage = () => language

/** The phone lays its screens out from right to left. */
export const isRTL = isRightToLeft
