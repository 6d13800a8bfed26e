/** Texts of the partner's shop, which is in Chinese whatever the app's language. */
export const shopTexts = {
  name: 'ZEMORA 未来生活馆',
  kinds: '热门类别',
  hot: '热销单品',
  allBrands: '所有品牌',
  airConditioners: '空调',
  robotVacuums: '扫地机器人',
  airPurifiers: '空气净化器',
  rangeHoods: '吸油烟机',
} as const

/** Texts that aren't translated: they label things that exist only in China. */
export const fixedTexts = {
  pocketSite: 'Mivo口袋',
  filingNumber: '备案号',
} as const
