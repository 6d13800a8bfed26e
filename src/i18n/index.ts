export {
  dayText,
  timerTimeText,
  monthText,
  scheduleDays,
  shortDay,
  weekText,
  timeWindowText,
} from './dates'
export type { Schedule } from './dates'
export { isRTL, lan_str, lan_str_of, languageOf, loadTexts, textLanguage } from './lookup'
export type { Language, TextKey, TextValues } from './lookup'
export { withWordUnit, levelText, limitText, withUnit } from './measures'
export { captioned, comma, joined, listText, withRTLMark, stateText } from './punctuation'
