/*
 * Checks the text handling behind the account forms with plain inputs and outputs: the account
 * fields of each flow, password strength, account normalisation and code extraction.
 */
import { codeIn } from './codeField'
import { flowOf } from './flows'
import { accountIn, checkPasswordStrength } from './validators'

test('each flow sends its own account fields, in the order that the signature needs', () => {
  const phone = '13800000000'
  const email = 'a@b.com'
  const bodies: [route: string, account: string, body: string][] = [
    ['PhoneRegisterGetCode', phone, `{"phone":"${phone}","phoneCountryCode":"86"}`],
    ['EmailRegisterSetPass', email, `{"email":"${email}","phoneCountryCode":"86"}`],
    ['PhoneLoginVerifyCode', phone, `{"phone":"${phone}","phoneCountryCode":"86"}`],
    ['PhoneLoginVerifyCode', email, `{"phoneCountryCode":"86","email":"${email}"}`],
    ['ForgotPassGetCode', phone, `{"phone":"${phone}","phoneCountryCode":"86","email":""}`],
    ['ForgotPassSetPass', email, `{"phone":"","phoneCountryCode":"86","email":"${email}"}`],
  ]
  for (const [route, account, body] of bodies) {
    // Compares the JSON text because `toEqual` ignores the order of keys, which the signature
    // depends on.
    expect(JSON.stringify(flowOf(route).accountFields(account))).toBe(body)
  }
})

// The cases with 7 and 17 characters, and those with only letters or only digits, give -1. Letters
// with digits give 0, an added capital 1, and an added symbol 2.
test.each([
  ['', -1],
  ['linden1', -1],
  ['lindenlinden', -1],
  ['1234567890', -1],
  ['linden2025linden2', -1],
  ['linden2025', 0],
  ['Linden2025', 1],
  ['Linden_2025', 2],
])('the password "%s" has the strength %i', (password, strength) => {
  expect(checkPasswordStrength(password)).toBe(strength)
})

test('autofilled accounts are normalised', () => {
  const number = '13900000000'
  for (const text of [number, `+86 ${number}`, `0086${number}`, ' 139 0000 0000 ', `86${number}`]) {
    expect(accountIn(text)).toBe(number)
  }
  // A leading 86 stays if the text is an email address, and a number with another country code
  // keeps its prefix.
  expect(['86linden@example.com ', '+4917012345678'].map(accountIn)).toEqual([
    '86linden@example.com',
    '+4917012345678',
  ])
})

// A single four-digit number wins over 10, 05 and 300. With both 2026 and 4821 the choice is
// unclear, so all digits are joined: 29, 2026 and 4821 give 2920264821.
test.each([
  ['12 34', '1234'],
  ['12345', '12345'],
  ['Code: 0042.', '0042'],
  ['Sent at 10:05. 4821 is your code, valid for 300 seconds.', '4821'],
  ['Dec 29, 2026: your code is 4821', '2920264821'],
  ['您的验证码为4821，5分钟内有效', '4821'],
])('the code in "%s" is %s', (text, code) => {
  expect(codeIn(text)).toBe(code)
})
