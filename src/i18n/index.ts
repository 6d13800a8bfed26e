export {
  dayText,
  momentText,
  monthText,
  scheduleDays,
  shortDay,
  weekText,
  windowText,
} from './dates'
export type { Schedule } from './dates'
export { isRTL, lan_str, lan_str_of, languageOf, loadTexts, textLanguage } from './lookup'
export type { Language, TextKey, TextValues } from './lookup'
export { counted, levelText, limitText, measure } from './measures'
export { captioned, comma, joined, listText, sentence, stateText } from './punctuation'
