import { createLookup, languageOf } from './lookup'

test.each([
  ['zh-Hans-CN', 'zh'],
  ['zh-TW', 'zh'],
  ['zh-Hant', 'tw'],
  ['zh-Hant-HK', 'tw'],
  ['zh-Hant-MO', 'tw'],
  ['pt-BR', 'pt'],
  ['ar-EG', 'ar'],
  ['fr-FR', 'en'],
])('a phone in %s shows the table %s', (tag, language) => expect(languageOf(tag)).toBe(language))

test('fills both kinds of placeholders, and falls back to English', () => {
  const text = createLookup({ greeting: '{{name}}, {{name}} %{n}%{gone} {{other}}' })
  expect(text('greeting', { name: 'Anna', n: 0, gone: '' })).toBe('Anna, Anna 0 {{other}}')
  expect(text('smart_start_end', { name1: '08:00', name2: '18:00' })).toBe('From 08:00 to 18:00')
  expect(text('message_999999')).toBe('')
  expect(text('greeting', { name: 'דוד', n: 1, gone: 2 })).toMatch(/^\u200Eדוד, /)
})
