import { isRTL, lan_str, textLanguage, type Language, type TextKey } from './lookup'

const commas: Partial<Record<Language, string>> = { zh: '、', tw: '、', ar: '، ' }

/** Separator between the words of a list. */
export const comma = () => commas[textLanguage()] ?? ', '

/** Joins words into a list. Skips those that are false, undefined or empty. */
export const listText = (words: (string | false | undefined)[]) =>
  words.filter(Boolean).join(comma())

const isChinese = () => ['zh', 'tw'].includes(textLanguage())

/** Joins words with a space, or without one in Chinese. */
export const joined = (...words: string[]) => words.join(isChinese() ? '' : ' ')

/** Caption with its value: "Device ID: 4711". */
export function captioned(key: TextKey, value: unknown = ''): string {
  const caption = lan_str(key).replace(/\s*[:：]?\s*$/, '')
  return `${caption}${isChinese() ? '：' : ': '}${String(value)}`
}

/** State shown beside a name; Chinese puts it in brackets. */
export const stateText = (key: TextKey) => (isChinese() ? `【${lan_str(key)}】` : lan_str(key))

/**
 * In RTL, puts a right-to-left mark before a text: a sentence that begins with a foreign name would
 * otherwise be laid out from left to right.
 */
export const withRTLMark = (text: string) => (isRTL ? `\u200F${text}` : text)
