/*
 * Normalises data from outside. Clouds, gateways and native libraries write the same thing in
 * several ways: an id as text or number, a missing value as null, as empty text or not at all.
 * After normalising, ids and names are text, and missing lists are missing fields.
 */

import { parseStatusCode } from './parseStatusCode'

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const idsAndNames = /(id|name|nick|icon)$/i
/** Id fields that aren't converted to text. */
const otherIds = ['gid', 'keyId', 'reqId']
/** Fields that are always numbers, even if they come as text. */
const numbers = new Set('category endpoint ep groupId selfTile shortcut tile tileId'.split(' '))
/** Other fields that are always text, even if they consist of digits. */
const texts = new Set(
  (
    'active adapterType addTime appdo aqiLevel artist avatar cold curs dead deadTime delayTime ' +
    'devOwner devType deviceState enable end errCode executeTime executeType executeValue express ' +
    'favorites fnum grant_user inviter isLimit isSub link linkDev location masterZone messageCode ' +
    'mins mode msg note operator personal phone ptype pushFlag roomAutoLink rssi selectWeek secretKey sensitive start startDate state subType sunFlag timeZone token ' +
    'warm weeks zone zoneCtrl roomProcess devProcess smartProcess'
  ).split(' '),
)
/** Fields that hold a list. An empty text in such a field stands for an empty list. */
const lists = new Set(
  (
    'appliedHouses brands categorys cmdValueList codeLibs deviceServiceIcons deviceTypes devices ' +
    'floors group gwList histories houses images invitedHouses linkageServices linkages list members ' +
    'messages notices oauthList picurlArray processes pushInfos recordList records rooms ' +
    'sceneServices scenes services timingServices timings touchServices wares weather'
  ).split(' '),
)
/** Text fields that may also hold a list or an object. */
const values = ['attrValue', 'cmdValue', 'cmds', 'pvid', 'fid']

const isText = (name: string) =>
  texts.has(name) || (idsAndNames.test(name) && !otherIds.includes(name) && !numbers.has(name))

/**
 * Control characters, line breaks and bidi overrides. With them, a name could hide or forge the
 * text that follows it.
 */
const disorder = /[\p{Cc}\u2028\u2029\u202A-\u202E\u2066-\u2069]+/gu
const ordered = (text: string) =>
  text.replace(disorder, (found) => (/\p{Cc}/u.test(found) ? ' ' : ''))

/**
 * Whether the name of a field is a number, as in objects that map attribute or endpoint numbers to
 * values.
 */
const isNumber = (name: string) => /^\d+$/.test(name)

/** Whether the field is an attribute of a device. */
const isAttribute = (name: string) => name === 'attrValue' || /^attrId\d+$/.test(name)

/**
 * `isEntry`: the field belongs to an entry of a list that a device stores, such as a mode of a light.
 * Devices expect the `id` of an entry back in the same type.
 */
function field(name: string, value: unknown, isEntry = false): unknown {
  const mayBeMore = values.includes(name) || isNumber(name) || isAttribute(name)
  if (typeof value === 'object' && value !== null) {
    if (!mayBeMore && isText(name)) return ''
    const areEntries = isEntry || isAttribute(name)
    return Array.isArray(value)
      ? entries(value, (one) => field(name, one, areEntries))
      : normalized(value, areEntries)
  }
  if (isEntry && name === 'id') return value ?? undefined
  if (numbers.has(name) && typeof value === 'string') return parseStatusCode(value)
  if (value === '' && lists.has(name)) return undefined
  if (value === undefined || !(mayBeMore || isText(name))) return value ?? undefined
  if (typeof value === 'string') return mayBeMore ? value : ordered(value)
  return value === null ? '' : String(Number(value))
}

function entries(list: unknown[], enter: (entry: unknown) => unknown) {
  const all = list.map((entry) => (entry === null ? undefined : enter(entry)))
  const isSame = all.every((entry, place) => entry === list[place] && entry !== undefined)
  return isSame ? list : all.filter((entry) => entry !== undefined)
}

/**
 * Normalises a value from outside; returns the same object if nothing changes. Removes fields that
 * are named like built-in members such as `toString`, as these would break the conversion to text.
 */
export function normalized<Value>(value: Value, isEntry = false): Value {
  if (Array.isArray(value)) return entries(value, (one) => field('', one)) as Value
  if (!isRecord(value)) return value
  let fit: Record<string, unknown> = value
  for (const name of Object.keys(value)) {
    const now = name in Object.prototype ? undefined : field(name, value[name], isEntry)
    if (now === value[name] && now !== undefined) continue
    if (fit === value) fit = { ...value }
    if (now === undefined) delete fit[name]
    else fit[name] = now
  }
  return fit as Value
}

/** Returns a list or an object, parsed if it comes as JSON text; undefined for anything else. */
export function parseJsonValue(value: unknown): object | undefined {
  if (typeof value !== 'string') return typeof value === 'object' ? (value ?? undefined) : undefined
  try {
    const parsed: unknown = JSON.parse(value)
    return typeof parsed === 'object' ? (normalized(parsed) ?? undefined) : undefined
  } catch {
    return undefined
  }
}
