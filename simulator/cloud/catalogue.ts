/*
 * Answers what a phone asks while its user looks for a device to add or a place to live: types,
 * setup guides, pictures with names, countries, provinces and cities. Replies are put together
 * from fixed tables for each request, in the language that the request names or, through
 * `languageOf`, the one the phone registered with. Only `guide` leaves something behind: a
 * callback in `world.guides`, which puts a device at the front of the gateway's newcomers when the
 * guide's second picture is requested.
 */
import { randomUUID } from 'node:crypto'
import { pictures } from '../pictures'
import { cities } from '../places'
import { Refusal } from '../refusal'
import { languageOf, type Call, type Routes } from './call'
import { code } from './codes'
import { categories, iconOf, modelOf, nameOf, planOf, serviceName } from './models'
import { translate } from './texts'

/**
 * An empty filter lets everything through. Types without Zigbee 3 have an empty `adapterType`, so
 * asking for "10" leaves only Zigbee 3 types, and any other adapter leaves none. Categories that
 * end up empty are dropped.
 */
function catalogue(call: Call) {
  const language = call.text('language')
  const wanted = call.text('categoryKey')
  const adapter = call.text('adapterType')
  return {
    categorys: categories
      .filter(({ categoryKey }) => !wanted || String(categoryKey) === wanted)
      .map(({ categoryKey, name, models }) => ({
        categoryKey,
        categoryName: translate(name, language),
        deviceTypes: models
          .map((model) => ({
            devType: model.devType,
            realDevType: model.devType,
            name: nameOf(model, language),
            icon: iconOf(model),
            adapterType: model.zigbee3 ? '10' : '',
          }))
          .filter(({ adapterType }) => !adapter || adapterType === adapter),
      }))
      .filter(({ deviceTypes }) => deviceTypes.length),
  }
}

/**
 * Codes for the way in which a setup step continues: with another page, or by scanning the device's
 * QR code.
 */
const step = { page: 1, scan: 2 }

/**
 * Setup guide with two steps: prepare the device, then wait. Phones don't report that they have
 * reached the second step, but they request its picture. This request makes a device of this type
 * the next one to join.
 */
function guide({ world, account, text }: Call) {
  const model = modelOf(text('devType'))
  if (!model) throw new Refusal(code.deviceUnknown)
  // The gateway is looked up when the guide opens, not when the picture is requested. An account
  // without a house or gateway still gets the guide, but its picture then has no effect.
  const gateway = world.gateways.get(world.houses.get(account.houseId)?.gwId ?? '')
  // Many visits share the same icon, so a random id in the picture's address tells which visit a
  // request belongs to.
  const visit = randomUUID()
  const language = text('language')
  // Goes to the front, ahead of devices that are already waiting to join.
  const comesNext = () => gateway?.newcomers.unshift(planOf(model, language))
  // Scanned models are added by their QR code. They get no callback, and their second picture
  // carries no visit id.
  if (!model.scanned) world.guides.set(visit, comesNext)
  return {
    guide: {
      joinType: step.page,
      processes: [
        {
          process: '1',
          processType: step.page,
          image: iconOf(model),
          imageDesc: `1@.${translate('ykmy_add_power', language)}@.${translate('holdButton', language)}`,
          buttonDesc: translate('blinks', language),
        },
        {
          process: '2',
          processType: model.scanned ? step.scan : step.page,
          image: model.scanned ? iconOf(model) : `${iconOf(model)}?${visit}`,
          imageDesc: `2@.${translate('keepNear', language)}`,
          buttonDesc: translate('device_return', language),
          timeout: 120,
        },
      ],
    },
  }
}

/**
 * Of items with the same key, the result has the last one, at the position of the first, as a
 * `Map` keeps the place of a key that is set again. The callers below use only the key itself, so
 * it doesn't matter which item remains.
 */
const unique = <T>(items: T[], key: (item: T) => string) => [
  ...new Map(items.map((item) => [key(item), item])).values(),
]

/**
 * Phones name Chinese by region, whereas `Intl` needs the script to choose the characters. The
 * empty entry covers phones without a stored language, since `Intl.DisplayNames` throws on an
 * empty locale.
 */
const locales: Partial<Record<string, string>> = { cn: 'zh-Hans', tw: 'zh-Hant', '': 'en' }

/**
 * Only the lookup ignores case: "CN" finds "zh-Hans". Languages that aren't in the table, such as
 * "PT", are passed on as they are.
 */
const regionsIn = (language: string) =>
  new Intl.DisplayNames(locales[language.toLowerCase()] ?? language, { type: 'region' })

export const catalogueRoutes: Routes = {
  'GET /iot/v7/device/category': catalogue,
  'GET /iot/v7/device/guide': guide,
  'GET /iot/v7/device/icon': ({ text }) => {
    const [devType, language] = [text('devType'), text('language')]
    const model = modelOf(devType)
    const icon = pictures.ofDevice(devType)
    // A type without a model goes by its type code.
    const own = { icon, name: model ? nameOf(model, language) : devType }
    const choices = pictures.choices('1', language).map((choice) => ({
      icon: choice.icon,
      name: choice.name,
    }))
    // The device's own picture comes first. Without one, only the general choices remain.
    return { deviceIcons: icon ? [own, ...choices] : choices }
  },
  'GET /iot/v7/device/service/icon': ({ text }) => {
    const [svcId, language] = [text('svcId'), text('language')]
    const icon = pictures.ofService(svcId)
    const choices = pictures.choices(svcId, language)
    const name = serviceName(svcId, language)
    const own = { icon, tileIcon: icon, detailIcon: icon, name }
    // The service's own picture is just a fallback for services without choices, unlike in the
    // route for devices above.
    return { deviceServiceIcons: choices.length ? choices : [own] }
  },
  'GET /iot/v7/device/connect/scope': (call) => {
    // Codes are numbered by position, "C1", "C2" and so on, so reordering the choices would give a
    // code another meaning.
    const choices = pictures.choices(call.text('svcId') || '1', languageOf(call))
    return {
      devices: choices.map(({ icon, name }, index) => ({
        deviceCode: `C${index + 1}`,
        deviceName: name,
        actionImageUrl: icon,
        magnetImageUrl: icon,
      })),
    }
  },
  'GET /iot/v7/device/curtain/background/image': ({ host }) => ({
    images: pictures.backgrounds.map((key) => ({ imageUrl: `http://${host}/pictures/${key}` })),
  }),

  'GET /iot/v7/area/country': (call) => {
    const regions = regionsIn(languageOf(call))
    return {
      countries: unique(cities, ({ countryCode }) => countryCode).map(({ countryCode }) => ({
        countryCode,
        countryName: regions.of(countryCode),
      })),
    }
  },
  'GET /iot/v7/area/province': (call) => {
    // An unknown or missing country gives an empty list, not an error.
    const here = cities.filter(({ countryCode }) => countryCode === call.text('countryCode'))
    return {
      provinces: unique(here, ({ province }) => province).map(({ province }) => ({
        provinceCode: province,
        provinceName: province,
      })),
    }
  },
  'GET /iot/v7/area/city': (call) => ({
    cities: cities
      .filter(({ province }) => province === call.text('provinceCode'))
      .map(({ cityId, name }) => ({ cityCode: cityId, cityName: name })),
  }),

  'GET /iot/v7/app/notice': ({ world }) => ({ notices: world.announcements }),
}
