/** The partner's shop speaks Chinese in every language. */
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

/** Texts that no table holds: they are the same in every language. */
export const fixedTexts = {
  oneFavouriteOnly: '该磁贴一个区域中只能有一个收藏设备！',
  data: '数据',
  noData: '暂无数据',
  highMustExceedLow: '最大值需要大于最小值',
  boundTooLate: '设备注册到平台，超过三天未绑定，需在局域网内绑定，或重启设备后进行绑定',
  pocketSite: 'Mivo口袋',
  tilesToRemove: '选择要移除的磁贴',
  filingNumber: '备案号',
  sharedBy: (house: string) => `来自“${house}”的分享`,
} as const
