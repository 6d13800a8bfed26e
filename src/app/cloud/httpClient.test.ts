/*
 * Tests the cloud client without a network. A fake `fetch` stores each request in `sent` and
 * answers with `reply`, which a test can replace before its call. Session, config and clock are
 * set again before each test, because the client keeps them in shared objects.
 */
import { createHash } from 'node:crypto'

import { config } from '../config'

import { decrypt, encrypt } from './cipher'
import { HttpClient } from './httpClient'

const NOW = 1_700_000_000_000
/**
 * 16 characters of ASCII, so the cipher runs as AES-128.
 */
const KEY = '0123456789abcdef'

let sent: { url: string; headers: Record<string, string>; body?: string; signal: AbortSignal }
let reply: string | Promise<string>

beforeEach(() => {
  reply = '{"resultCode":"0"}'
  config.signingSecret = 'secret'
  Object.assign(HttpClient.session, { ZM_TID: '', USER_TOKEN: '', SECRET_KEY: KEY })
  jest.spyOn(Date, 'now').mockReturnValue(NOW)
  // Cuts the host off the URL so that tests compare paths only. Each call builds a new `Response`,
  // since a body can be read only once.
  jest.spyOn(global, 'fetch').mockImplementation(async (url, request) => {
    sent = { ...(request as typeof sent), url: String(url).slice(config.cloudHost.length) }
    return new Response(await reply)
  })
})
afterEach(() => jest.restoreAllMocks())

const body = { name: 'Küche', n: 1 }

// Each row holds a title, the request, the expected URL and the exact text to be signed. An empty
// parameter object still adds its separator to that text, while missing parameters add none. The
// encrypted row can compute its text in advance, as the same text and key give the same result.
test.each<[string, () => Promise<unknown>, string, string]>([
  ['no parameters', () => HttpClient.get('/a'), '/a', `tovik_app&secret&${NOW}`],
  ['empty parameters', () => HttpClient.get('/a', {}), '/a?', `tovik_app&&secret&${NOW}`],
  [
    'a query, which is escaped only in the URL',
    () => HttpClient.get('/a', { name: "a&b=c d'é", n: 0 }),
    '/a?name=a%26b%3Dc%20d%27%C3%A9&n=0',
    `tovik_app&name=a&b=c d'é&n=0&secret&${NOW}`,
  ],
  [
    'a path with a query of its own, which is not signed',
    () => HttpClient.delete('/a?x=1', { n: 2 }),
    '/a?x=1&n=2',
    `tovik_app&n=2&secret&${NOW}`,
  ],
  ['no body', () => HttpClient.post('/a'), '/a', `tovik_app&null&secret&${NOW}`],
  [
    'a body',
    () => HttpClient.post('/a', body),
    '/a',
    `tovik_app&{"name":"Küche","n":1}&secret&${NOW}`,
  ],
  [
    'an encrypted body',
    () => HttpClient.postWithEncrypt('/a', body),
    '/a',
    `tovik_app&${encrypt(JSON.stringify(body), KEY)}&secret&${NOW}`,
  ],
])('signs a request with %s', async (_, request, url, signed) => {
  expect(await request()).toEqual({ resultCode: 0 })
  expect(sent.url).toBe(url)
  // Hashes with Node's own SHA-1, so that an error in the client's hash function would show up
  // here.
  expect(sent.headers['ZM-SIGN']).toBe(createHash('sha1').update(signed).digest('hex'))
  expect(sent.headers['ZM-TIMESTAMP']).toBe(String(NOW))
  expect(sent.headers).not.toHaveProperty('ZM-TOKEN')
})

test('signs requests with the time of the cloud, also after the clock of the phone is corrected', async () => {
  // Only the first reply carries a date. The second request must therefore be signed with the
  // offset learned from the first.
  const signedAt = async (cloudTime: number) => {
    const date = new Date(cloudTime).toUTCString()
    jest
      .mocked(fetch)
      .mockResolvedValueOnce(new Response('{"resultCode":"0"}', { headers: { date } }))
    await HttpClient.get('/a')
    await HttpClient.get('/a')
    return Number(sent.headers['ZM-TIMESTAMP'])
  }
  expect(await signedAt(NOW + 1_200_000)).toBe(NOW + 1_200_000)
  // Also brings the client's clock offset back to 0, which would otherwise carry over into later
  // tests.
  expect(await signedAt(NOW)).toBe(NOW)
})

test('sends terminal and token once they are known', async () => {
  Object.assign(HttpClient.session, { ZM_TID: 'T', USER_TOKEN: 'U' })
  await HttpClient.get('/a')
  expect(sent.headers).toMatchObject({ 'ZM-TID': 'T', 'ZM-TOKEN': 'U' })
})

test('pads the last block of an encrypted text only if it is incomplete', () => {
  // 17 bytes need two blocks of 16, hence 32; exactly 16 bytes get no extra block.
  const lengths = ['', 'a'.repeat(16), 'a'.repeat(17)].map(
    (text) => atob(encrypt(text, KEY)).length,
  )
  expect(lengths).toEqual([0, 16, 32])
  // "é" takes two bytes in UTF-8, so 14 zeros fill the block, and decrypting leaves them in place.
  expect(decrypt(encrypt('é', KEY), KEY)).toBe(`é${'\0'.repeat(14)}`)
})

test('decrypts a reply', async () => {
  reply = encrypt('{"resultCode":"2000005","data":{"a":1}}', KEY)
  expect(await HttpClient.get('/a')).toEqual({ resultCode: 2000005, data: { a: 1 } })
})

// "5" is valid JSON but no object, so it goes on to decryption and fails there. "[]" passes as an
// object and fails the check for a result code.
test.each([
  ['an empty reply', '', 'no valid response'],
  ['a page of HTML', '<html>', ''],
  ['a bare number', '5', ''],
  ['a list', '[]', 'foreign reply'],
])('fails on %s', async (_, text, message) => {
  reply = text
  await expect(HttpClient.get('/a')).rejects.toThrow(message)
})

test('a request that times out is rejected and aborted', async () => {
  jest.useFakeTimers()
  // Created after the switch to fake timers, so that its delay follows them. The reply would come
  // 500 ms after the limit.
  reply = new Promise((resolve) => setTimeout(() => resolve('{"resultCode":"0"}'), 3500))
  const result = HttpClient.fetchWithTimeout('POST', '/a', {}, 3000)
  // Attached before the clock advances; otherwise the rejection would occur with nothing handling
  // it.
  const failure = expect(result).rejects.toThrow('timed out')
  await jest.advanceTimersByTimeAsync(2999)
  expect(sent.signal.aborted).toBe(false)
  await jest.advanceTimersByTimeAsync(1)
  await failure
  expect(sent.signal.aborted).toBe(true)
  jest.useRealTimers()
})
