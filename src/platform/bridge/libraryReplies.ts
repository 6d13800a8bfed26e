import {
  anything,
  arrayOf,
  flag,
  INVALID,
  mapOf,
  numeric,
  object,
  optional,
  printable,
  record,
  type Schema,
} from '../schema'

import { type Answered, type LibraryOperations } from './libraryTypes'

const list = arrayOf(anything)

/**
 * Converts these fields of a reply, which may come as JSON text. All other fields stay as they are,
 * as some go back to the library.
 */
const reply =
  (fields: Record<string, Schema>): Schema =>
  (value) => {
    const found = record(value)
    const given = found === INVALID ? {} : (found as Record<string, unknown>)
    const converted = Object.entries(fields).map(([name, convert]) => {
      const field = convert(given[name])
      return [name, field === INVALID ? undefined : field]
    })
    return { ...given, ...Object.fromEntries(converted) }
  }

const status = { status: flag }
const products = arrayOf(reply({ id: printable, config_type: numeric, product_models: list }))
const remote = (fields: Record<string, Schema>) => reply({ remoteDetail: optional(reply(fields)) })

/**
 * Replies of the third-party SDKs, by operation. The SDKs may send flags and codes as numbers, text
 * or booleans, and null for an empty list.
 */
const replies: Partial<Record<keyof LibraryOperations, Schema>> = {
  lc_softAp_getWifiDeviceId: reply({ wifiList: arrayOf(reply({ name: printable })) }),
  lc_softAp_setWifi: reply(status),
  LC_StartConfig: reply(status),
  xmai_setWifiWithDeviceId: reply(status),
  xmai_getRecordWithDeviceId: reply({ VideoFileArray: list }),
  player_picture: reply({ code: flag }),
  player_film: reply({ code: flag }),
  equesGetEquesCE200NPirUrl: reply({ EquesCE200NData: reply({ code: flag }) }),
  equesSetEquesCE200NPir: reply({ EquesCE200NPIRData: reply({ code: flag }) }),

  jd_getBrandList: reply({
    ...status,
    brandlist: arrayOf(reply({ name: printable })),
    productlist: products,
  }),
  jd_getProductInfoList: reply({ ...status, productlist: products }),
  jd_getProductDesc: reply({
    ...status,
    info: reply({ onkeyconfig: optional(list), softap: optional(list) }),
  }),
  jd_configNetworkStart: reply(status),
  jd_activateAndBindDevice: reply(status),

  yaokan_getBrandList: reply({ info: list }),
  yaokan_getRemoteCodeLibraryList: reply({ info: list }),
  yaokan_getACRemoteDetails: remote({
    rc_command: reply({ attributes: mapOf(reply({ speed: list, temperature: list })) }),
  }),
  yaokan_getRemoteDetails: remote({ rcCmdAll: optional(list) }),
  yaokan_setWifiWithSsid: reply({ info: reply({ macAddress: printable, did: printable }) }),
  smartConfig_initApSsid: reply({
    result: (value) =>
      value === 'error'
        ? value
        : reply({ isCancelled: flag, isSuc: flag, bssid: printable })(value),
  }),
}

/** Events of the doorbell service, which answers most of its operations by them. */
export const doorbellEvent = object({
  result: reply({
    method: printable,
    code: flag,
    stat: flag,
    bdylist: list,
    onlines: list,
    rings: list,
    alarms: list,
  }),
})

type Operation = (...args: unknown[]) => unknown

/** Wraps an operation so that its promise or callback gets the converted reply. */
const converted =
  (run: Operation, convert: Schema): Operation =>
  (...args) => {
    const callback = args.at(-1)
    if (typeof callback !== 'function') return Promise.resolve(run(...args)).then(convert)
    const convertedCallback: Answered<unknown> = (error, result) =>
      callback(error, result ? convert(result) : undefined)
    return run(...args.slice(0, -1), convertedCallback)
  }

export const normalizeLibraries = (library: LibraryOperations) =>
  Object.fromEntries(
    Object.entries(replies).map(([name, convert]) => {
      const run = (...args: unknown[]) =>
        (library[name as keyof LibraryOperations] as Operation)(...args)
      return [name, converted(run, convert)]
    }),
  ) as Partial<LibraryOperations>
