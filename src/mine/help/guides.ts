/*
 * Holds the translated texts of three help pages: the "monitor" guide, the "find" guide and the
 * list of supported devices. `helpTexts` has one entry for each language, and the page builder
 * picks the entry of the current language, then `monitor` or `find` within it. The names of the
 * device kinds are stored once for each language and shared by both guides, which pair them with
 * their own texts under the same keys. The types tie these parts together, so that a language or a
 * text left out is a compile error instead of a gap on the page.
 */
import { type Language } from '@/i18n'

/** Texts of a guide: an introduction, then one text for each kind of device. */
interface GuideTexts {
  /**
   * Printed above the table, over its full width, and not as a row. It quotes the name of the
   * button to tap as plain text instead of looking it up with `lan_str`, so when that button is
   * renamed, the quotation has to be changed here in each language.
   */
  lead: string
  /**
   * Second cell of the first row, next to `kinds.switches`. As with the other three kinds, the
   * text in `monitor` tells what the user does to the device, and the text in `find` tells what
   * the device does in answer.
   */
  switches: string
  /**
   * The two guides run in opposite directions here too: in `monitor` the user pulls the curtain or
   * presses a button, and in `find` the curtain moves by itself.
   */
  curtains: string
  /**
   * Covers air conditioners, as the names in `kinds` say. In `monitor` a changed setting on the
   * panel is enough; in `find` the power changes for a few seconds and then goes back.
   */
  climate: string
  /**
   * Last row, for what the other three don't cover. In `monitor` it deals with sensors, which
   * can't be switched by hand and so have to be restarted, reset or made to report.
   */
  others: string
}

/**
 * All help texts of one language. They are plain text: the page builder escapes &, < and >, so a
 * tag written into a text would be shown as characters and not take effect. Quotation marks can be
 * used freely, as the texts are placed between tags and not in attributes.
 */
interface HelpTexts {
  /**
   * Heading of the second column in both guides, above the texts for each kind. The first column
   * is headed by `device`.
   */
  description: string
  /**
   * Row names of the guides. The keys are derived from `GuideTexts` without `lead`, so a new kind
   * added there is required here as well, in each language. The rows themselves come from a fixed
   * list of keys in `guidePage`, which has to be extended by hand, and the page test expects five
   * table rows: the headings and four kinds.
   */
  kinds: Record<keyof Omit<GuideTexts, 'lead'>, string>
  /**
   * The names `monitor` and `find` are also the argument values of `guidePage`, which uses its
   * argument as the key to read here. Renaming one of them means changing that parameter too.
   */
  monitor: GuideTexts
  /**
   * Has the same shape as `monitor`, so one function can build both guides without a case for
   * each.
   */
  find: GuideTexts
  /** `number`, `device` and `version` are the column headings in the list of supported devices. */
  number: string
  /**
   * Used twice: as the heading of the middle column in the list of supported devices, and as the
   * heading of the first column in both guides. The wording has to suit single models as well as
   * whole kinds.
   */
  device: string
  /**
   * Only the heading. The versions below it, such as V7.0.3, come from the device table and are
   * the same in each language.
   */
  version: string
  /**
   * Large centred heading above the list of supported devices, inside the page itself. The title
   * in the header of the screen is a separate text, looked up with `lan_str`.
   */
  deviceList: string
}

/**
 * Because of the `Record` type, a language added to `Language` doesn't compile until it has a full
 * set of texts here, so the page builder can index by the current language without a fallback.
 * Text direction isn't stored with the texts: for Arabic and Hebrew they are written in normal
 * reading order, and the page sets the direction for the whole document.
 */
export const helpTexts: Record<Language, HelpTexts> = {
  en: {
    description: 'Description',
    kinds: {
      switches: 'Switches and sockets',
      curtains: 'Curtain controllers',
      climate: 'Air conditioners',
      others: 'Other devices',
    },
    monitor: {
      lead: 'Tap “Monitor device” and then use or restart a device: the app finds it and opens its settings. How a device makes itself heard depends on its kind.',
      switches: 'Turn it on or off by hand.',
      curtains: 'Pull the curtain a little, or press a button of its controller.',
      climate: 'Change the temperature, the mode or the fan speed on its panel.',
      others: 'Sensors that can’t be operated: restart or reset them, or make them report.',
    },
    find: {
      lead: 'Tap “Find devices” and the device shows where it is, so that you can go on setting it up. The signal depends on its kind.',
      switches: 'It turns on and off, or off and on again.',
      curtains: 'The curtain opens, closes and stops.',
      climate: 'It turns on or off for a few seconds and then goes back.',
      others: 'The indicator light flashes.',
    },
    number: 'No.',
    device: 'Device',
    version: 'Version',
    deviceList: 'ZEMORA device list',
  },
  zh: {
    description: '说明',
    kinds: {
      switches: '开关、插座',
      curtains: '窗帘控制器',
      climate: '空调',
      others: '其他设备',
    },
    monitor: {
      lead: '点击“识别设备”后，操作或重启设备，App 就会找到该设备并打开其详情设置页。不同设备的触发方式不同。',
      switches: '手动打开或关闭一次。',
      curtains: '轻拉窗帘，或按一下控制器上的按键。',
      climate: '在面板上调节温度、模式或风速。',
      others: '无法操作的传感器：请重启、复位，或触发一次上报。',
    },
    find: {
      lead: '点击“查找设备”后，设备会提示自己的位置，方便您继续设置。不同设备的提示方式不同。',
      switches: '开关状态会来回切换。',
      curtains: '窗帘依次打开、关闭、停止。',
      climate: '电源切换几秒钟后恢复原状。',
      others: '指示灯闪烁。',
    },
    number: '序号',
    device: '设备名称',
    version: '版本',
    deviceList: 'ZEMORA 设备列表',
  },
  tw: {
    description: '說明',
    kinds: {
      switches: '開關、插座',
      curtains: '窗簾控制器',
      climate: '空調',
      others: '其他裝置',
    },
    monitor: {
      lead: '點擊「辨識裝置」後，操作或重新啟動裝置，App 就會找到該裝置並開啟其詳細設定頁。不同裝置的觸發方式不同。',
      switches: '手動開啟或關閉一次。',
      curtains: '輕拉窗簾，或按一下控制器上的按鍵。',
      climate: '在面板上調整溫度、模式或風速。',
      others: '無法操作的感測器：請重新啟動、重設，或觸發一次回報。',
    },
    find: {
      lead: '點擊「尋找裝置」後，裝置會提示自己的位置，方便您繼續設定。不同裝置的提示方式不同。',
      switches: '開關狀態會來回切換。',
      curtains: '窗簾依序開啟、關閉、停止。',
      climate: '電源切換幾秒後恢復原狀。',
      others: '指示燈閃爍。',
    },
    number: '序號',
    device: '裝置名稱',
    version: '版本',
    deviceList: 'ZEMORA 裝置清單',
  },
  ar: {
    description: 'الوصف',
    kinds: {
      switches: 'المفاتيح والمقابس',
      curtains: 'وحدات التحكم في الستائر',
      climate: 'مكيفات الهواء',
      others: 'أجهزة أخرى',
    },
    monitor: {
      lead: 'اضغط على «مراقبة الجهاز» ثم استخدم الجهاز أو أعد تشغيله: سيعثر عليه التطبيق ويفتح صفحة إعداداته. تختلف الطريقة حسب نوع الجهاز.',
      switches: 'شغّله أو أوقفه يدويًا.',
      curtains: 'اسحب الستارة قليلًا أو اضغط زرًا في وحدة التحكم.',
      climate: 'غيّر درجة الحرارة أو الوضع أو سرعة المروحة من لوحته.',
      others: 'المستشعرات التي لا يمكن تشغيلها: أعد تشغيلها أو أعد ضبطها أو اجعلها ترسل تقريرًا.',
    },
    find: {
      lead: 'اضغط على «البحث عن الأجهزة» ليُظهر الجهاز مكانه حتى تتمكن من متابعة إعداده. تختلف الإشارة حسب نوع الجهاز.',
      switches: 'يتبدل بين التشغيل والإيقاف.',
      curtains: 'تُفتح الستارة ثم تُغلق ثم تتوقف.',
      climate: 'يعمل أو يتوقف بضع ثوانٍ ثم يعود إلى حالته.',
      others: 'يومض ضوء المؤشر.',
    },
    number: 'الرقم',
    device: 'اسم الجهاز',
    version: 'الإصدار',
    deviceList: 'قائمة أجهزة ZEMORA',
  },
  he: {
    description: 'תיאור',
    kinds: {
      switches: 'מתגים ושקעים',
      curtains: 'בקרי וילונות',
      climate: 'מזגנים',
      others: 'מכשירים אחרים',
    },
    monitor: {
      lead: 'הקישו על "ניטור מכשירים" ואז הפעילו את המכשיר או אתחלו אותו: האפליקציה תמצא אותו ותפתח את דף ההגדרות שלו. האופן משתנה לפי סוג המכשיר.',
      switches: 'הדליקו או כבו אותו ידנית.',
      curtains: 'משכו מעט את הווילון או לחצו על לחצן בבקר.',
      climate: 'שנו את הטמפרטורה, המצב או מהירות המאוורר בלוח.',
      others: 'חיישנים שלא ניתן להפעיל: אתחלו או אפסו אותם, או גרמו להם לדווח.',
    },
    find: {
      lead: 'הקישו על "חיפוש מכשירים" והמכשיר יראה היכן הוא, כדי שתוכלו להמשיך להגדיר אותו. האיתות משתנה לפי סוג המכשיר.',
      switches: 'הוא נדלק ונכבה לסירוגין.',
      curtains: 'הווילון נפתח, נסגר ועוצר.',
      climate: 'הוא נדלק או נכבה לכמה שניות וחוזר למצבו.',
      others: 'נורית החיווי מהבהבת.',
    },
    number: 'מס׳',
    device: 'שם המכשיר',
    version: 'גרסה',
    deviceList: 'רשימת מכשירי ZEMORA',
  },
  id: {
    description: 'Keterangan',
    kinds: {
      switches: 'Sakelar dan stopkontak',
      curtains: 'Pengontrol tirai',
      climate: 'AC',
      others: 'Perangkat lain',
    },
    monitor: {
      lead: 'Ketuk “Pantau perangkat”, lalu gunakan atau mulai ulang perangkat: aplikasi akan menemukannya dan membuka pengaturannya. Caranya bergantung pada jenis perangkat.',
      switches: 'Nyalakan atau matikan dengan tangan.',
      curtains: 'Tarik tirai sedikit, atau tekan tombol pengontrolnya.',
      climate: 'Ubah suhu, mode, atau kecepatan kipas pada panelnya.',
      others: 'Sensor yang tidak dapat dioperasikan: mulai ulang, reset, atau picu laporannya.',
    },
    find: {
      lead: 'Ketuk “Cari perangkat” dan perangkat menunjukkan letaknya agar Anda dapat melanjutkan penyiapan. Tandanya bergantung pada jenis perangkat.',
      switches: 'Menyala dan mati bergantian.',
      curtains: 'Tirai membuka, menutup, lalu berhenti.',
      climate: 'Menyala atau mati beberapa detik, lalu kembali seperti semula.',
      others: 'Lampu indikator berkedip.',
    },
    number: 'No.',
    device: 'Nama perangkat',
    version: 'Versi',
    deviceList: 'Daftar perangkat ZEMORA',
  },
  ko: {
    description: '설명',
    kinds: {
      switches: '스위치 및 콘센트',
      curtains: '커튼 컨트롤러',
      climate: '에어컨',
      others: '기타 기기',
    },
    monitor: {
      lead: '‘기기 모니터링’을 누른 뒤 기기를 조작하거나 다시 시작하면 앱이 기기를 찾아 설정 페이지를 엽니다. 방법은 기기 종류에 따라 다릅니다.',
      switches: '손으로 켜거나 끕니다.',
      curtains: '커튼을 살짝 당기거나 컨트롤러 버튼을 누릅니다.',
      climate: '패널에서 온도, 모드 또는 풍속을 바꿉니다.',
      others: '조작할 수 없는 센서: 다시 시작하거나 초기화하거나 감지시켜 보고하게 합니다.',
    },
    find: {
      lead: '‘기기 찾기’를 누르면 기기가 위치를 알려 주어 설정을 계속할 수 있습니다. 신호는 기기 종류에 따라 다릅니다.',
      switches: '켜짐과 꺼짐이 번갈아 바뀝니다.',
      curtains: '커튼이 열리고 닫힌 뒤 멈춥니다.',
      climate: '몇 초 동안 전원이 바뀌었다가 원래대로 돌아옵니다.',
      others: '표시등이 깜박입니다.',
    },
    number: '번호',
    device: '기기 이름',
    version: '버전',
    deviceList: 'ZEMORA 기기 목록',
  },
  pt: {
    description: 'Descrição',
    kinds: {
      switches: 'Interruptores e tomadas',
      curtains: 'Controladores de cortinas',
      climate: 'Aparelhos de ar condicionado',
      others: 'Outros dispositivos',
    },
    monitor: {
      lead: 'Toque em “Monitorar dispositivo” e use ou reinicie um dispositivo: o app o encontra e abre as configurações dele. O modo depende do tipo de dispositivo.',
      switches: 'Ligue ou desligue manualmente.',
      curtains: 'Puxe um pouco a cortina ou pressione um botão do controlador.',
      climate: 'Mude a temperatura, o modo ou a ventilação no painel.',
      others:
        'Sensores que não podem ser operados: reinicie, redefina ou faça com que enviem um aviso.',
    },
    find: {
      lead: 'Toque em “Localizar dispositivos” e o dispositivo mostra onde está, para que você continue a configuração. O sinal depende do tipo de dispositivo.',
      switches: 'Liga e desliga alternadamente.',
      curtains: 'A cortina abre, fecha e para.',
      climate: 'Liga ou desliga por alguns segundos e volta ao estado anterior.',
      others: 'A luz indicadora pisca.',
    },
    number: 'N.º',
    device: 'Dispositivo',
    version: 'Versão',
    deviceList: 'Lista de dispositivos ZEMORA',
  },
  th: {
    description: 'คำอธิบาย',
    kinds: {
      switches: 'สวิตช์และเต้ารับ',
      curtains: 'ตัวควบคุมผ้าม่าน',
      climate: 'เครื่องปรับอากาศ',
      others: 'อุปกรณ์อื่น',
    },
    monitor: {
      lead: 'แตะ “ตรวจสอบอุปกรณ์” แล้วใช้งานหรือรีสตาร์ทอุปกรณ์ แอปจะพบอุปกรณ์และเปิดหน้าการตั้งค่า วิธีการขึ้นอยู่กับชนิดของอุปกรณ์',
      switches: 'เปิดหรือปิดด้วยมือ',
      curtains: 'ดึงผ้าม่านเล็กน้อย หรือกดปุ่มที่ตัวควบคุม',
      climate: 'เปลี่ยนอุณหภูมิ โหมด หรือความแรงลมที่แผงควบคุม',
      others: 'เซ็นเซอร์ที่สั่งงานไม่ได้: รีสตาร์ท รีเซ็ต หรือทำให้ส่งรายงาน',
    },
    find: {
      lead: 'แตะ “ค้นหาอุปกรณ์” แล้วอุปกรณ์จะแสดงตำแหน่ง เพื่อให้คุณตั้งค่าต่อได้ สัญญาณขึ้นอยู่กับชนิดของอุปกรณ์',
      switches: 'สลับเปิดและปิด',
      curtains: 'ผ้าม่านเปิด ปิด แล้วหยุด',
      climate: 'เปิดหรือปิดไม่กี่วินาทีแล้วกลับสู่สถานะเดิม',
      others: 'ไฟแสดงสถานะกะพริบ',
    },
    number: 'ลำดับ',
    device: 'ชื่ออุปกรณ์',
    version: 'เวอร์ชัน',
    deviceList: 'รายการอุปกรณ์ ZEMORA',
  },
  vi: {
    description: 'Mô tả',
    kinds: {
      switches: 'Công tắc và ổ cắm',
      curtains: 'Bộ điều khiển rèm',
      climate: 'Điều hòa',
      others: 'Thiết bị khác',
    },
    monitor: {
      lead: 'Chạm vào “Theo dõi thiết bị”, rồi thao tác hoặc khởi động lại thiết bị: ứng dụng sẽ tìm thấy và mở trang cài đặt của nó. Cách làm tùy loại thiết bị.',
      switches: 'Bật hoặc tắt bằng tay.',
      curtains: 'Kéo nhẹ rèm hoặc nhấn một nút trên bộ điều khiển.',
      climate: 'Đổi nhiệt độ, chế độ hoặc tốc độ gió trên bảng điều khiển.',
      others: 'Cảm biến không thao tác được: khởi động lại, đặt lại hoặc kích hoạt để nó báo cáo.',
    },
    find: {
      lead: 'Chạm vào “Tìm thiết bị” và thiết bị sẽ cho biết vị trí để bạn tiếp tục cài đặt. Tín hiệu tùy loại thiết bị.',
      switches: 'Bật và tắt luân phiên.',
      curtains: 'Rèm mở, đóng rồi dừng.',
      climate: 'Bật hoặc tắt vài giây rồi trở lại như cũ.',
      others: 'Đèn báo nhấp nháy.',
    },
    number: 'STT',
    device: 'Tên thiết bị',
    version: 'Phiên bản',
    deviceList: 'Danh sách thiết bị ZEMORA',
  },
}
