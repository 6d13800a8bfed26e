/** Whether the text is a Chinese mobile number. Phone numbers of other countries can't be registered. */
export const isMobilePhone = (text: string) => /^1[3-9]\d{9}$/.test(text)

export const isEmail = (text: string) => /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(text)

export const filterSpaceKey = (text: string) => text.replace(/\s/g, '')

/**
 * Normalises a typed or autofilled phone number or e-mail address: removes spaces, and the country
 * code that autofill may put before a phone number.
 */
export function accountIn(text: string) {
  const account = filterSpaceKey(text)
  const number = account.replace(/^(\+|00)?86/, '')
  return isMobilePhone(number) ? number : account
}

/**
 * Basic rule for every password: 8 to 16 ASCII characters without spaces. A new password also needs
 * a letter and a digit.
 */
export const isPasswordBasicRule = (text: string) => /^[\x21-\x7e]{8,16}$/.test(text)

const kinds = [/[a-z]/, /[A-Z]/, /\d/, /[^a-zA-Z\d]/]

/**
 * Strength of a new password, by how many kinds of characters it contains (lower case, upper case,
 * digits, others): 0 weak, 1 medium, 2 strong, -1 not allowed.
 */
export function checkPasswordStrength(text: string): -1 | 0 | 1 | 2 {
  if (!isPasswordBasicRule(text) || !/[a-zA-Z]/.test(text) || !/\d/.test(text)) return -1
  const used = kinds.filter((kind) => kind.test(text)).length
  if (used === 2) return 0
  return used === 3 ? 1 : 2
}
