/** Words that are the same in every language. */
export const fixedTexts = {
  overloaded: '过载',
} as const
