/** Mobile numbers of the one country that the app registers phones for. */
export const isMobilePhone = (text: string) => /^1[3-9]\d{9}$/.test(text)

export const isEmail = (text: string) => /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(text)

export const filterSpaceKey = (text: string) => text.replace(/\s/g, '')

/** The account that was typed, or filled in by a phone, which puts the country before a number. */
export function accountIn(text: string) {
  const account = filterSpaceKey(text)
  const number = account.replace(/^(\+|00)?86/, '')
  return isMobilePhone(number) ? number : account
}

/** A password that may be sent: 8 to 16 characters that every keyboard has. */
export const isPasswordBasicRule = (text: string) => /^[\x21-\x7e]{8,16}$/.test(text)

const kinds = [/[a-z]/, /[A-Z]/, /\d/, /[^a-zA-Z\d]/]

/** 0 weak, 1 middle, 2 strong, by the kinds of characters; -1 when it can't be a password. */
export function checkPasswordStrength(text: string): -1 | 0 | 1 | 2 {
  if (!isPasswordBasicRule(text) || !/[a-zA-Z]/.test(text) || !/\d/.test(text)) return -1
  const used = kinds.filter((kind) => kind.test(text)).length
  if (used === 2) return 0
  return used === 3 ? 1 : 2
}
