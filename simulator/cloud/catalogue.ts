import { serviceTypes } from '../devices'
import { pictures } from '../pictures'
import { cities } from '../places'
import { type Call, type Routes } from './call'

/** Device types that people add by themselves, beside those that their service types name. */
const addable: Record<number, { devType: string; name: string }[]> = {
  2: [
    { devType: 'gwq41', name: 'Gateway' },
    { devType: 'gwq47', name: 'Mini gateway' },
    { devType: 'gwq48', name: 'Wall panel S' },
    { devType: 'gwq49', name: 'Wall panel X' },
    { devType: 'gw_virtual', name: 'Show home' },
  ],
  9: [
    { devType: 'KX62', name: 'Indoor camera' },
    { devType: 'KX64', name: 'Outdoor camera' },
    { devType: 'XM01', name: 'Garden camera' },
    { devType: 'ykmy', name: 'Video doorbell' },
  ],
  11: [{ devType: 'HUE', name: 'Light bridge' }],
  12: [
    { devType: 'IF02', name: 'Infrared repeater' },
    { devType: 'YK01', name: 'Infrared blaster' },
  ],
}

const categoryNames: Record<number, string> = {
  1: 'Lock',
  2: 'Gateway',
  3: 'Switch',
  4: 'Socket',
  5: 'Curtain',
  6: 'Climate',
  7: 'Environment',
  8: 'Security',
  9: 'Camera',
  10: 'Audio and video',
  11: 'Other',
  12: 'Remote control',
  13: 'Home appliances',
}

/** Models that speak Zigbee 3.0 alone. */
const zigbee3 = ['Fg', 'Cc']

function typesOf(category: number) {
  const special = addable[category] ?? []
  const joining = [...serviceTypes.values()]
    .filter((type) => type.category === category && ![2, 9, 12].includes(category))
    .map(({ svcId, devType, name }) => ({ devType, name, icon: pictures.ofService(svcId) }))
  const known = new Map(
    [...special.map((type) => ({ ...type, icon: '' })), ...joining].map((type) => [
      type.devType,
      type,
    ]),
  )
  return [...known.values()].map(({ devType, name, icon }) => ({
    devType,
    realDevType: devType,
    name,
    icon: pictures.ofDevice(devType) || icon,
    adapterType: zigbee3.includes(devType) ? '10' : '',
  }))
}

function categories(call: Call) {
  const keys = Object.keys(categoryNames).map(Number)
  const wanted = call.text('categoryKey') ? [Number(call.text('categoryKey'))] : keys
  return {
    categorys: wanted.map((categoryKey) => ({
      categoryKey,
      categoryName: categoryNames[categoryKey],
      deviceTypes: typesOf(categoryKey).filter(
        ({ adapterType }) => !call.text('adapterType') || adapterType === call.text('adapterType'),
      ),
    })),
  }
}

const unique = <T>(items: T[], key: (item: T) => string) => [
  ...new Map(items.map((item) => [key(item), item])).values(),
]

const regions = new Intl.DisplayNames('en', { type: 'region' })

export const catalogueRoutes: Routes = {
  'GET /iot/v7/device/category': categories,
  'GET /iot/v7/device/guide': () => ({
    guide: {
      joinType: 1,
      processes: [
        {
          process: '1',
          processType: 1,
          image: pictures.guide,
          imageDesc: '1@.Switch the device on.@.Hold its button for five seconds, until it blinks.',
          buttonDesc: 'It blinks',
        },
        {
          process: '2',
          image: pictures.guide,
          imageDesc: '2@.Keep the device near the gateway.',
          buttonDesc: '',
          timeout: 120,
        },
      ],
    },
  }),
  'GET /iot/v7/device/icon': (call) => {
    const icon = pictures.ofDevice(call.text('devType'))
    const choices = pictures.choices('1', call.text('language'))
    const own = icon ? [{ icon, name: call.text('devType') }] : []
    return {
      deviceIcons: [...own, ...choices.map((choice) => ({ icon: choice.icon, name: choice.name }))],
    }
  },
  'GET /iot/v7/device/service/icon': (call) => {
    const svcId = call.text('svcId')
    const icon = pictures.ofService(svcId)
    const choices = pictures.choices(svcId, call.text('language'))
    const own = { icon, tileIcon: icon, detailIcon: icon, name: serviceTypes.get(svcId)?.name }
    return { deviceServiceIcons: choices.length ? choices : [own] }
  },
  'GET /iot/v7/device/connect/scope': (call) => ({
    devices: pictures.choices(call.text('svcId') || '1', 'EN').map(({ icon, name }, index) => ({
      deviceCode: `C${index + 1}`,
      deviceName: name,
      actionImageUrl: icon,
      magnetImageUrl: icon,
    })),
  }),
  'GET /iot/v7/device/curtain/background/image': ({ host }) => ({
    images: pictures.backgrounds.map((key) => ({ imageUrl: `http://${host}/pictures/${key}` })),
  }),

  'GET /iot/v7/area/country': () => ({
    countries: unique(cities, ({ countryCode }) => countryCode).map(({ countryCode }) => ({
      countryCode,
      countryName: regions.of(countryCode),
    })),
  }),
  'GET /iot/v7/area/province': (call) => {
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

  'GET /iot/v7/app/notice': ({ world }) => ({ notices: world.notices }),
}
