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

type Words = Record<'ar' | 'cn' | 'en' | 'he' | 'id' | 'ko' | 'pt' | 'th' | 'tw' | 'vi', string>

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
  lockCamera: {
    ...{ en: 'Lock camera', cn: '门锁摄像头', tw: '門鎖攝影機', ko: '도어록 카메라' },
    ...{ th: 'กล้องล็อกประตู', ar: 'كاميرا القفل', he: 'מצלמת המנעול' },
    ...{ id: 'Kamera kunci pintu', pt: 'Câmera da fechadura', vi: 'Camera khóa cửa' },
  },
  panelLight: {
    ...{ en: 'Panel light', cn: '面板灯', tw: '面板燈', ko: '패널 조명', th: 'ไฟแผงควบคุม' },
    ...{
      ar: 'ضوء اللوحة',
      he: 'אור הפאנל',
      id: 'Lampu panel',
      pt: 'Luz do painel',
      vi: 'Đèn bảng điều khiển',
    },
  },
  repeater: {
    ...{ en: 'Signal repeater', cn: '信号中继器', tw: '訊號中繼器', ko: '신호 중계기' },
    ...{ th: 'ตัวทวนสัญญาณ', ar: 'مقوي الإشارة', he: 'מגבר אות' },
    ...{ id: 'Penguat sinyal', pt: 'Repetidor de sinal', vi: 'Bộ lặp tín hiệu' },
  },
  light: {
    ...{ en: 'Light', cn: '灯', tw: '燈', ko: '조명', th: 'ไฟ' },
    ...{ ar: 'ضوء', he: 'אור', id: 'Lampu', pt: 'Luz', vi: 'Đèn' },
  },
  pendantLamp: {
    ...{ en: 'Pendant lamp', cn: '吊灯', tw: '吊燈', ko: '펜던트 조명', th: 'โคมไฟแขวน' },
    ...{ ar: 'مصباح معلّق', he: 'מנורה תלויה', id: 'Lampu gantung' },
    ...{ pt: 'Luminária pendente', vi: 'Đèn thả' },
  },
  tableLamp: {
    ...{ en: 'Table lamp', cn: '台灯', tw: '檯燈', ko: '탁상 조명', th: 'โคมไฟตั้งโต๊ะ' },
    ...{ ar: 'مصباح طاولة', he: 'מנורת שולחן', id: 'Lampu meja' },
    ...{ pt: 'Luminária de mesa', vi: 'Đèn bàn' },
  },
  waterHeater: {
    ...{ en: 'Water heater', cn: '热水器', tw: '熱水器', ko: '온수기', th: 'เครื่องทำน้ำอุ่น' },
    ...{ ar: 'سخان ماء', he: 'דוד מים', id: 'Pemanas air' },
    ...{ pt: 'Aquecedor de água', vi: 'Bình nóng lạnh' },
  },
  coffeeMachine: {
    ...{ en: 'Coffee machine', cn: '咖啡机', tw: '咖啡機', ko: '커피 머신', th: 'เครื่องชงกาแฟ' },
    ...{
      ar: 'ماكينة قهوة',
      he: 'מכונת קפה',
      id: 'Mesin kopi',
      pt: 'Cafeteira',
      vi: 'Máy pha cà phê',
    },
  },
  holdButton: {
    en: 'Hold its button for five seconds, until it blinks.',
    cn: '长按设备按键五秒，直到指示灯闪烁。',
    tw: '長按裝置按鍵五秒，直到指示燈閃爍。',
    ko: '표시등이 깜박일 때까지 버튼을 5초간 누르세요.',
    th: 'กดปุ่มบนอุปกรณ์ค้างไว้ห้าวินาทีจนไฟกะพริบ',
    ar: 'اضغط مطولًا على زر الجهاز خمس ثوانٍ حتى يومض.',
    he: 'לחצו לחיצה ארוכה על הכפתור חמש שניות, עד שהוא מהבהב.',
    id: 'Tahan tombolnya selama lima detik hingga berkedip.',
    pt: 'Segure o botão por cinco segundos, até piscar.',
    vi: 'Giữ nút trên thiết bị năm giây cho đến khi đèn nhấp nháy.',
  },
  blinks: {
    ...{
      en: 'It blinks',
      cn: '指示灯在闪烁',
      tw: '指示燈在閃爍',
      ko: '깜박입니다',
      th: 'ไฟกะพริบแล้ว',
    },
    ...{ ar: 'إنه يومض', he: 'הוא מהבהב', id: 'Sudah berkedip', pt: 'Está piscando' },
    vi: 'Đèn đang nhấp nháy',
  },
  keepNear: {
    en: 'Keep the device near the gateway.',
    cn: '请将设备放在网关附近。',
    tw: '請將裝置放在閘道器附近。',
    ko: '기기를 게이트웨이 가까이에 두세요.',
    th: 'วางอุปกรณ์ไว้ใกล้เกตเวย์',
    ar: 'أبقِ الجهاز بالقرب من البوابة.',
    he: 'השאירו את המכשיר קרוב לשער.',
    id: 'Letakkan perangkat di dekat gateway.',
    pt: 'Mantenha o dispositivo perto do gateway.',
    vi: 'Để thiết bị gần gateway.',
  },
} satisfies Record<string, Words>

export type WordKey = keyof typeof en | keyof typeof own

export function word(key: WordKey, language: string): string {
  const code = language.toLowerCase()
  if (!(key in own)) return tables[code]?.[key] ?? en[key as keyof typeof en]
  const words: Record<string, string> = own[key as keyof typeof own]
  return words[code] ?? words.en ?? ''
}
