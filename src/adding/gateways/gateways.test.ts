/*
 * Checks the rules that decide how adding a device goes on: the next step for a gateway, which
 * addresses become paths on the cloud host, when a partner can be confirmed, and how a camera code
 * is read. The first test is a table that runs one assertion per row, and the others try lists of
 * good and bad input. Addresses are built from `config.cloudHost`, so the tests follow the
 * configured host. The fixtures are only read, so the order of the tests doesn't matter.
 */
import { config } from '@/app/config'

import { readCameraCode } from '../cameras'

import { entryPoints, nextStepFor, type EntryPointName, type GatewayStatus } from './gatewayStatus'
import { cloudPath, confirmPathOf, partnerPath } from './partnerLinks'

const panel = { deviceId: 'P', devType: 'gwq48', deviceName: 'Panel' }
const mini = { deviceId: 'M', devType: 'gwq47', deviceName: 'Mini' }
const plain = { deviceId: 'G', devType: 'gwq41', deviceName: 'Gateway' }

const free = { state: '0', deviceState: '1' }
/**
 * Numbers here and strings in `free`: the rows that use both show that the next step doesn't
 * depend on which of the two types the cloud sends.
 */
const away = { state: 0, deviceState: 0 }
/**
 * In a house of the user, because the rows that use it pass `['own']` as the user's houses;
 * `other` has an ID that is in no row's list.
 */
const own = { state: '1', houseId: 'own' }
const other = { state: '1', houseId: 'other' }

// Neighbouring rows mostly differ in one input, which shows what decides. A free mini gateway
// gives 'choose' for 'scanner' but 'connect' for 'typedId', and state '9' gives no step at all.
test.each([
  ['scanner', plain, free, [], 'createHouse'],
  ['scanner', plain, away, [], 'unreachable'],
  ['scanner', plain, free, ['own'], 'choose'],
  ['scanner', panel, free, [], 'introduce'],
  ['scanner', mini, free, [], 'choose'],
  ['scanner', mini, away, [], 'connect'],
  ['scanner', mini, { state: '3' }, [], 'connect'],
  ['scanner', plain, own, ['own'], 'openOwnHouse'],
  ['scanner', { ...panel, confirmUrl: '/let/in' }, own, ['own'], 'authorizePartner'],
  ['scanner', plain, other, ['own'], 'join'],
  ['scanner', plain, { state: '7' }, [], 'join'],
  ['scanner', plain, { state: '9' }, [], undefined],
  ['typedId', mini, free, [], 'connect'],
  ['search', panel, free, ['own'], 'createHouse'],
  ['addDevice', panel, free, ['own'], 'introduce'],
  ['addDevice', panel, other, ['own'], 'introduce'],
  ['addDevice', panel, own, ['own'], 'openOwnHouse'],
  ['addDevice', plain, other, ['own'], 'join'],
  ['scanner', panel, other, ['own'], 'join'],
  ['connected', mini, free, ['own'], 'choose'],
  ['connected', mini, away, ['own'], 'unreachable'],
  ['move', panel, free, ['own'], 'move'],
  ['move', plain, other, ['own'], 'move'],
] as [EntryPointName, typeof plain, Partial<GatewayStatus>, string[], string | undefined][])(
  '%s: gateway %o with status %o, user with houses %o: %s',
  (entryPointName, gateway, gatewayStatus, houseIds, nextStep) => {
    const input = {
      entryPoint: entryPoints[entryPointName],
      gateway,
      gatewayStatus: gatewayStatus as GatewayStatus,
      houseIds,
    }
    expect(nextStepFor(input)).toBe(nextStep)
  },
)

test('the user’s token is only sent to addresses of the cloud itself', () => {
  const { cloudHost } = config
  expect(cloudPath(`${cloudHost}/oauth/partner?state=1`)).toBe('/oauth/partner?state=1')
  // The first three begin with the complete host text and still lead elsewhere, so comparing
  // prefixes isn't enough: the host has to end where the path starts. Another scheme, a host
  // without a path, an address without a scheme and a bare serial number give `undefined` too.
  for (const foreign of [
    `${cloudHost}.evil.test/x`,
    `${cloudHost}@evil.test/x`,
    `${cloudHost}1/x`,
    cloudHost.replace('http:', 'https:') + '/x',
    cloudHost,
    '//evil.test/x',
    'GWQ4100001',
  ])
    expect([foreign, cloudPath(foreign)]).toEqual([foreign, undefined])
})

test('a scanned address can only trigger the lookup of a partner', () => {
  const link = `${config.cloudHost}/iot/v7/oauth/partner`
  const good = ['', '/GWQ4800002', '?state=1', '/D0CF5E0A1B2C?state=2']
  expect(good.map((end) => !!partnerPath(link + end))).toEqual(good.map(() => true))
  // None of these may pass: a further `/confirm` segment, also when written with `%6F` for "o",
  // `%2F` for a slash or a backslash, steps up with `..`, and a last segment that merely starts
  // with "partner".
  for (const end of [
    '/confirm',
    '/GWQ4800002/confirm',
    '/c%6Fnfirm',
    '/GWQ4800002%2Fconfirm',
    '/GWQ4800002\\confirm',
    '/../../user/account/cancel/authcode',
    '1',
  ])
    expect([end, partnerPath(link + end)]).toEqual([end, undefined])
})

test('a partner without a name can’t be authorised', () => {
  const confirmUrl = `${config.cloudHost}/iot/v7/oauth/partner/confirm`
  // A name of nothing but spaces counts as missing, just like `undefined`.
  const asked = ['Hazel voice', ' ', undefined]
  const paths = asked.map((partnerName) => confirmPathOf({ state: '0', confirmUrl, partnerName }))
  expect(paths).toEqual(['/iot/v7/oauth/partner/confirm', undefined, undefined])
})

test('a camera code is parsed by position, and invalid if fields are missing', () => {
  const camera = { deviceId: 'KX61', dt: 'A', devicePwd: 'B', ncCode: '015' }
  // Spaces around the fields are dropped and the surplus fifth field is ignored.
  expect(readCameraCode('{ SN:KX61, DT:A, SC:B, NC:015, X:1 }')).toEqual(camera)
  expect(readCameraCode('{SN:KX61,DT:A,SC:B}')).toBeUndefined()
  expect(readCameraCode('{SN:,DT:A,SC:B,NC:015}')).toBeUndefined()
  // Four filled fields aren't enough: the first two must also carry the labels SN and DT.
  expect(readCameraCode('{AB:KX61,CD:A,SC:B,NC:015}')).toBeUndefined()
})
