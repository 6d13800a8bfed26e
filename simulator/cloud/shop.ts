import { SvcType } from '../../src/app/store/svcType'
import { pictures } from '../pictures'
import { Refusal } from '../refusal'
import { asRecord } from '../values'
import { type Call, type Routes } from './call'
import { code } from './codes'
import { freeGateway } from './spareGateways'

const brands = ['Alder', 'Birch', 'Cedar']

/** Products of the shop. `svcId` is the service type of the product once it is in a house. */
const offers = [
  { svcId: SvcType.svcAirConditioner, name: 'Air conditioner', price: 499 },
  { svcId: SvcType.svcRobotVacuum, name: 'Robot vacuum', price: 329 },
  { svcId: SvcType.svcAirPurifierDevice, name: 'Air purifier', price: 189 },
  { svcId: SvcType.svcRangeHood, name: 'Range hood', price: 259 },
]

function wares({ host }: Call, svcId = '', brandId = '') {
  return offers
    .filter((offer) => !svcId || offer.svcId === svcId)
    .flatMap((offer) =>
      brands.map((brand, index) => ({
        brandId: String(index + 1),
        skuId: `${offer.svcId}0${index + 1}`,
        wareName: `${brand} ${offer.name.toLowerCase()}`,
        unitPrice: offer.price + index * 40,
        imgUrl: `http://${host}/pictures/${pictures.ofService(offer.svcId)}`,
        keplerUrls: `http://${host}/`,
      })),
    )
    .filter((ware) => !brandId || ware.brandId === brandId)
}

const partner = 'Hazel voice'

/**
 * Reply to the link in a partner's QR code, with which the user authorizes the partner's service.
 * `state` 1 means that the link has expired; 2 and 3 mean that its gateway can't be used.
 */
function partnerLink({ host, text }: Call) {
  const gatewayId = text('gatewayId')
  const path = ['/iot/v7/oauth/partner', gatewayId, 'confirm'].filter(Boolean).join('/')
  return {
    state: text('state') || '0',
    confirmUrl: `http://${host}${path}`,
    gatewayId,
    deviceId: gatewayId,
    partnerName: partner,
    partnerImage: `http://${host}/pictures/${pictures.ofService('68')}`,
  }
}

/**
 * Authorizes the partner's service for a gateway in one of the user's houses, or for one that isn't
 * in any house yet.
 */
function letPartnerIn({ world, account, text }: Call) {
  const gatewayId = text('gatewayId')
  const own = world.houses.of(account.uid)
  const isFree = !gatewayId || freeGateway(gatewayId)
  const house =
    own.find(({ gwId }) => world.gateways.get(gwId)?.devices.has(gatewayId)) ??
    (isFree ? own.find(({ houseId }) => houseId === account.houseId) : undefined)
  if (!house && !isFree) throw new Refusal(code.notAllowed)
  const guest = { id: gatewayId, name: partner, oauthTime: Date.now() }
  account.authorizedServices = [
    ...account.authorizedServices.filter(({ id }) => id !== gatewayId),
    guest,
  ]
  return { state: '0', houseId: house?.houseId ?? '' }
}

/** Routes of the shop, and of the partner services that a user has authorized. */
export const shopRoutes: Routes = {
  'GET /iot/v7/device/third/jd/hot-ware': (call) => ({ wares: wares(call).slice(0, 6) }),
  'GET /iot/v7/device/third/jd/flash-ware': (call) => ({ wares: wares(call).slice(-1) }),
  'GET /iot/v7/device/third/jd/brand': () => ({
    brands: brands.map((brandName, index) => ({ brandId: String(index + 1), brandName })),
  }),
  'GET /iot/v7/device/third/jd/ware': (call) => ({
    wares: wares(call, call.text('svcId'), call.text('brandId')),
  }),
  'POST /iot/v7/device/third/jd/ware/click': () => undefined,

  'GET /iot/v7/oauth/partner': partnerLink,
  'GET /iot/v7/oauth/partner/confirm': letPartnerIn,
  'GET /iot/v7/oauth/partner/:gatewayId': partnerLink,
  'GET /iot/v7/oauth/partner/:gatewayId/confirm': letPartnerIn,
  'GET /iot/v7/oauth/list': ({ account }) => ({ oauthList: account.authorizedServices }),
  'POST /iot/v7/oauth/rename': (call) => {
    const guest = call.account.authorizedServices.find(({ id }) => id === call.text('id'))
    if (!guest) throw new Refusal(code.badRequest)
    guest.name = call.text('name')
  },
  'POST /iot/v7/oauth/cancel': ({ account, text }) => {
    account.authorizedServices = account.authorizedServices.filter(({ id }) => id !== text('id'))
  },
  'GET /iot/v7/oauth2/third/token': ({ account, text }) => {
    const accessToken = account.platformTokens.get(text('thirdId'))
    if (!accessToken) throw new Refusal(code.badRequest)
    return { accessToken }
  },
  'POST /iot/v7/oauth2/third/token': ({ account, text, fields }) => {
    const { accessToken } = { ...fields, ...asRecord(fields.tokenInfo) }
    account.platformTokens.set(text('thirdId'), String(accessToken ?? ''))
  },
  'POST /iot/v7/app/rollback/reason': () => undefined,
}
