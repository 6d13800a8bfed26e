/** Texts that no table holds: they are the same in every language. */
export const fixedTexts = {
  oneFavouriteOnly: '该磁贴一个区域中只能有一个收藏设备！',
  data: '数据',
  noData: '暂无数据',
  highMustExceedLow: '最大值需要大于最小值',
  boundTooLate: '设备注册到平台，超过三天未绑定，需在局域网内绑定，或重启设备后进行绑定',
  pocketSite: 'Mivo口袋',
  filingNumber: '备案号',
  sharedBy: (house: string) => `来自“${house}”的分享`,
} as const
