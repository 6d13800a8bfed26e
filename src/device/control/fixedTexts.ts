/** Words that are the same in every language. */
export const fixedTexts = {
  oneFavouriteOnly: '该磁贴一个区域中只能有一个收藏设备！',
  data: '数据',
  noData: '暂无数据',
} as const
