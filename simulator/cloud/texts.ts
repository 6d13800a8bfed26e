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

/** What the app itself has no word for. */
const own = {
  switch: {
    ...{ en: 'Switch', cn: '开关', tw: '開關', ko: '스위치', th: 'สวิตช์' },
    ...{ ar: 'مفتاح', he: 'מתג', id: 'Sakelar', pt: 'Interruptor', vi: 'Công tắc' },
  },
  presence: {
    ...{ en: 'Presence sensor', cn: '存在传感器', tw: '存在感測器', ko: '재실 센서' },
    ...{ th: 'เซ็นเซอร์ตรวจจับคน', ar: 'مستشعر التواجد', he: 'חיישן נוכחות' },
    ...{ id: 'Sensor kehadiran', pt: 'Sensor de presença', vi: 'Cảm biến hiện diện' },
  },
  lightBridge: {
    ...{ en: 'Light bridge', cn: '灯光网桥', tw: '燈光橋接器', ko: '조명 브리지' },
    ...{ th: 'บริดจ์ไฟ', ar: 'جسر الإضاءة', he: 'גשר תאורה' },
    ...{ id: 'Bridge lampu', pt: 'Ponte de luzes', vi: 'Cầu nối đèn' },
  },
}

export type WordKey = keyof typeof en | keyof typeof own

export function word(key: WordKey, language: string): string {
  const code = language.toLowerCase()
  if (!(key in own)) return tables[code]?.[key] ?? en[key as keyof typeof en]
  const words: Record<string, string> = own[key as keyof typeof own]
  return words[code] ?? words.en ?? ''
}
