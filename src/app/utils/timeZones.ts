export interface TimeZoneEntry {
  cn: string
  /** Time zone id. Gateways use the same ids, with two exceptions (see `timeZoneOf`). */
  en: string
}

/** Time zones by continent: the city in the zone's id, and its Chinese name. */
const cities: Record<string, string> = {
  Africa:
    'Abidjan 阿比让, Accra 阿克拉, Addis_Ababa 亚的斯亚贝巴, Algiers 阿尔及尔, Cairo 开罗, ' +
    'Casablanca 卡萨布兰卡, Dakar 达喀尔, Dar_es_Salaam 达累斯萨拉姆, Harare 哈拉雷, ' +
    'Johannesburg 约翰内斯堡, Khartoum 喀土穆, Kinshasa 金沙萨, Lagos 拉各斯, Luanda 罗安达, ' +
    'Nairobi 内罗毕, Tripoli 的黎波里, Tunis 突尼斯, Windhoek 温得和克',
  America:
    'Anchorage 安克雷奇, Argentina/Buenos_Aires 布宜诺斯艾利斯, Asuncion 亚松森, Bogota 波哥大, ' +
    'Caracas 加拉加斯, Chicago 芝加哥, Costa_Rica 哥斯达黎加, Denver 丹佛, Guatemala 危地马拉, ' +
    'Guayaquil 瓜亚基尔, Halifax 哈利法克斯, Havana 哈瓦那, Jamaica 牙买加, La_Paz 拉巴斯, ' +
    'Lima 利马, Los_Angeles 洛杉矶, Manaus 马瑙斯, Mexico_City 墨西哥城, Montevideo 蒙得维的亚, ' +
    'New_York 纽约, Panama 巴拿马, Phoenix 菲尼克斯, Puerto_Rico 波多黎各, Santiago 圣地亚哥, ' +
    'Santo_Domingo 圣多明各, Sao_Paulo 圣保罗, St_Johns 圣约翰斯, Tijuana 蒂华纳, ' +
    'Toronto 多伦多, Vancouver 温哥华, Winnipeg 温尼伯',
  Asia:
    'Almaty 阿拉木图, Amman 安曼, Baghdad 巴格达, Baku 巴库, Bangkok 曼谷, Beijing 北京, ' +
    'Beirut 贝鲁特, Colombo 科伦坡, Dhaka 达卡, Dubai 迪拜, Ho_Chi_Minh 胡志明市, ' +
    'Hong_Kong 香港, Irkutsk 伊尔库茨克, Jakarta 雅加达, Jerusalem 耶路撒冷, Kabul 喀布尔, ' +
    'Karachi 卡拉奇, Kathmandu 加德满都, Kolkata 加尔各答, Krasnoyarsk 克拉斯诺亚尔斯克, ' +
    'Kuala_Lumpur 吉隆坡, Kuwait 科威特, Macau 澳门, Manila 马尼拉, Novosibirsk 新西伯利亚, ' +
    'Phnom_Penh 金边, Qatar 卡塔尔, Riyadh 利雅得, Seoul 首尔, Singapore 新加坡, Taipei 台北, ' +
    'Tashkent 塔什干, Tbilisi 第比利斯, Tehran 德黑兰, Tokyo 东京, Ulaanbaatar 乌兰巴托, ' +
    'Urumqi 乌鲁木齐, Vientiane 万象, Vladivostok 符拉迪沃斯托克, Yangon 仰光, ' +
    'Yekaterinburg 叶卡捷琳堡, Yerevan 埃里温',
  Atlantic: 'Azores 亚速尔群岛, Canary 加那利群岛, Cape_Verde 佛得角, Reykjavik 雷克雅未克',
  Australia:
    'Adelaide 阿德莱德, Brisbane 布里斯班, Darwin 达尔文, Hobart 霍巴特, Melbourne 墨尔本, ' +
    'Perth 珀斯, Sydney 悉尼',
  Europe:
    'Amsterdam 阿姆斯特丹, Athens 雅典, Belgrade 贝尔格莱德, Berlin 柏林, Brussels 布鲁塞尔, ' +
    'Bucharest 布加勒斯特, Budapest 布达佩斯, Copenhagen 哥本哈根, Dublin 都柏林, ' +
    'Helsinki 赫尔辛基, Istanbul 伊斯坦布尔, Kyiv 基辅, Lisbon 里斯本, London 伦敦, ' +
    'Luxembourg 卢森堡, Madrid 马德里, Minsk 明斯克, Moscow 莫斯科, Oslo 奥斯陆, Paris 巴黎, ' +
    'Prague 布拉格, Riga 里加, Rome 罗马, Samara 萨马拉, Sofia 索非亚, Stockholm 斯德哥尔摩, ' +
    'Tallinn 塔林, Vienna 维也纳, Vilnius 维尔纽斯, Warsaw 华沙, Zagreb 萨格勒布, Zurich 苏黎世',
  Pacific:
    'Auckland 奥克兰, Fiji 斐济, Guam 关岛, Honolulu 檀香山, Noumea 努美阿, ' +
    'Pago_Pago 帕果帕果, Port_Moresby 莫尔兹比港, Tongatapu 汤加塔布',
}

export const timeZones: TimeZoneEntry[] = Object.entries(cities).flatMap(([continent, list]) =>
  list.split(', ').map((city) => {
    const [name, cn = ''] = city.split(' ')
    return { cn, en: `${continent}/${name}` }
  }),
)

/** Time zones that gateways store under another id: the gateway's id → the id in `timeZones`. */
const gatewayAliases: Partial<Record<string, string>> = {
  'Asia/Shanghai': 'Asia/Beijing',
  'Africa/Kigali': 'Africa/Cairo',
}

/**
 * Finds the time zone for a gateway's value. The value is a comma-separated list that begins with
 * the time zone's id.
 */
export function timeZoneOf(value: unknown): TimeZoneEntry | undefined {
  const [name = ''] = String(value ?? '').split(',')
  return timeZones.find(({ en }) => en === (gatewayAliases[name] ?? name))
}
