import { isRTL, lan_str, textLanguage, type Language, type TextKey } from './lookup'

const commas: Partial<Record<Language, string>> = { zh: '、', tw: '、', ar: '، ' }

/** Stands between the words of a list. */
export const comma = () => commas[textLanguage()] ?? ', '

/** A list of what there is. */
export const listText = (words: (string | false | undefined)[]) =>
  words.filter(Boolean).join(comma())

const isChinese = () => ['zh', 'tw'].includes(textLanguage())

/** Words that follow each other, which Chinese sets without a blank. */
export const joined = (...words: string[]) => words.join(isChinese() ? '' : ' ')

/** A caption and what it tells: "Device ID: 4711". */
export function captioned(key: TextKey, value: unknown = ''): string {
  const caption = lan_str(key).replace(/\s*[:：]?\s*$/, '')
  return `${caption}${isChinese() ? '：' : ': '}${String(value)}`
}

/** A state beside a name, which Chinese puts in brackets. */
export const stateText = (key: TextKey) => (isChinese() ? `【${lan_str(key)}】` : lan_str(key))

/** A sentence that begins with a foreign name is read in the direction of its own language. */
export const withRTLMark = (text: string) => (isRTL ? `\u200F${text}` : text)
