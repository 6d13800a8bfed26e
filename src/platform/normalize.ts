/*
 * Clouds, gateways and native libraries write the same thing in several ways: an id as text or as number,
 * nothing as null, as an empty text or not at all. Here it takes the one form that the app works with.
 */

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const idsAndNames = /(id|name|nick|icon)$/i
/** Ids that are numbers by their nature. */
const counted = ['groupId', 'gid', 'tileId']
/** Other fields that hold a text, also where it consists of digits. */
const texts = new Set(
  (
    'active adapterType addTime appdo aqiLevel artist avatar cold curs dead deadTime delayTime ' +
    'devOwner devType deviceState enable end errCode executeTime executeType executeValue express ' +
    'favorites fnum grant_user inviter isLimit isSub link linkDev location masterZone messageCode ' +
    'mins mode msg note operator personal phone ptype pushFlag roomAutoLink rssi selectWeek secretKey sensitive start startDate state subType sunFlag timeZone token ' +
    'version warm weeks zone zoneCtrl roomProcess devProcess smartProcess'
  ).split(' '),
)
/** Texts that may be a list or a record as well. */
const values = ['attrValue', 'cmdValue', 'cmds', 'pvid', 'fid']

const isText = (name: string) =>
  texts.has(name) || (idsAndNames.test(name) && !counted.includes(name))

/** What breaks a line or turns its direction: with it, a name could hide the words that follow, or forge them. */
const disorder = /[\p{Cc}\u2028\u2029\u202A-\u202E\u2066-\u2069]+/gu
const ordered = (text: string) =>
  text.replace(disorder, (found) => (/\p{Cc}/u.test(found) ? ' ' : ''))

/** Maps have the numbers of attributes or endpoints as their names. */
const isNumber = (name: string) => /^\d+$/.test(name)

function field(name: string, value: unknown): unknown {
  const mayBeMore = values.includes(name) || isNumber(name)
  if (typeof value === 'object' && value !== null) {
    if (!mayBeMore && isText(name)) return ''
    return Array.isArray(value) ? entries(value, (one) => field(name, one)) : normalized(value)
  }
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
 * A value from outside in its one form; itself where it is so already. What every record has by its nature,
 * such as `toString`, is no name for a field: with it, nobody could write the record as text.
 */
export function normalized<Value>(value: Value): Value {
  if (Array.isArray(value)) return entries(value, (one) => field('', one)) as Value
  if (!isRecord(value)) return value
  let fit: Record<string, unknown> = value
  for (const name of Object.keys(value)) {
    const now = name in Object.prototype ? undefined : field(name, value[name])
    if (now === value[name] && now !== undefined) continue
    if (fit === value) fit = { ...value }
    if (now === undefined) delete fit[name]
    else fit[name] = now
  }
  return fit as Value
}

/** A list or a record, also where it comes as its JSON text; nothing where it is neither. */
export function parseJsonValue(value: unknown): object | undefined {
  if (typeof value !== 'string') return typeof value === 'object' ? (value ?? undefined) : undefined
  try {
    const parsed: unknown = JSON.parse(value)
    return typeof parsed === 'object' ? (normalized(parsed) ?? undefined) : undefined
  } catch {
    return undefined
  }
}
