/*
 * Looks up a text by key and language for the simulated cloud's replies. The cloud's own words are
 * searched first, then the app's tables, and a language that lacks the text falls back to English.
 */
import ar from '../../src/i18n/tables/ar.json'
import en from '../../src/i18n/tables/en.json'
import he from '../../src/i18n/tables/he.json'
import id from '../../src/i18n/tables/id.json'
import ko from '../../src/i18n/tables/ko.json'
import pt from '../../src/i18n/tables/pt.json'
import th from '../../src/i18n/tables/th.json'
import tw from '../../src/i18n/tables/tw.json'
import vi from '../../src/i18n/tables/vi.json'
import zh from '../../src/i18n/tables/zh.json'
import own from './words.json'

/**
 * Language → texts of the app, which the cloud uses, too. Texts that only the cloud needs are in
 * `words.json`.
 */
const tables: Record<string, Partial<Record<string, string>>> = {
  ar,
  cn: zh,
  en,
  he,
  id,
  ko,
  pt,
  th,
  tw,
  vi,
}

export type TextKey = keyof typeof en | keyof typeof own

export function translate(key: TextKey, language: string): string {
  const code = language.toLowerCase()
  // A key present in both sources is taken from `words.json`. Languages must match the keys of
  // `tables`: "EN" works after lower-casing, but "zh" isn't a key there, as Chinese is stored
  // under "cn", so it gives the English text.
  if (!(key in own)) return tables[code]?.[key] ?? en[key as keyof typeof en]
  const words: Record<string, string> = own[key as keyof typeof own]
  return words[code] ?? words.en ?? ''
}
