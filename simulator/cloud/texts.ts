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

/** The cloud names things with the words of the app, by the language codes that phones send. */
const tables: Record<string, Partial<Record<string, string>>> = {
  ...{ ar, en, he, id, ko, pt, th, tw, vi },
  cn: zh,
}

export type WordKey = keyof typeof en

export const word = (key: WordKey, language: string): string =>
  tables[language.toLowerCase()]?.[key] ?? en[key]
