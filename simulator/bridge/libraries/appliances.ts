/*
 * Plays an appliance vendor's platform with a fixed catalogue, from signing in to binding an
 * appliance. The app first registers a token, as the brand list is refused without one, and then
 * picks a product, whose uuid leads to the instructions and the network setup. If the setup ends
 * with status 0, its `info` goes on to the activation, which decides the outcome. Between calls,
 * only the set `world.applianceUsers` is kept.
 */
import { randomInt, randomUUID } from 'node:crypto'
import { type ApplianceOperations } from '../../../src/platform/bridge/types'
import { pictures } from '../../pictures'
import { Refusal } from '../../refusal'
import { refused } from '../../gateway/codes'
import { asRecord, asText } from '../../values'
import { after, type CallContext, type Library } from './library'
import { letsIn } from '../../networks'

interface Product {
  product_uuid: string
  /** Type code of the appliance in the cloud's catalogue. */
  kind: string
  brand: string
  name: string
  config_type: number
  product_models?: string[]
  /**
   * Outcome of the setup, after the appliance has joined the Wi-Fi: ready to use, ready after an
   * activation, or already bound to another user.
   */
  ends: 'ready' | 'activated' | 'taken'
}

const products: Product[] = [
  {
    product_uuid: 'A1001',
    kind: 'AC',
    brand: 'Alder',
    name: 'Alder Breeze',
    config_type: 1113,
    product_models: ['B-25', 'B-35', 'B-50'],
    ends: 'activated',
  },
  {
    product_uuid: 'A1002',
    kind: 'AC',
    brand: 'Alder',
    name: 'Alder Calm',
    config_type: 1116,
    product_models: ['C-25'],
    ends: 'ready',
  },
  {
    product_uuid: 'B1001',
    kind: 'AC',
    brand: 'Birch',
    name: 'Birch Arctic, second hand',
    config_type: 1114,
    ends: 'taken',
  },
  {
    product_uuid: 'B1002',
    kind: 'AC',
    brand: 'Birch',
    name: 'Birch without Wi-Fi',
    config_type: 2001,
    ends: 'ready',
  },
  {
    product_uuid: 'C2001',
    kind: 'AP',
    brand: 'Cedar',
    name: 'Cedar Pure',
    config_type: 1115,
    product_models: ['P-1', 'P-2'],
    ends: 'activated',
  },
  {
    product_uuid: 'H3001',
    kind: 'RV',
    brand: 'Hazel',
    name: 'Hazel Sweep',
    config_type: 1118,
    product_models: ['S-7'],
    ends: 'activated',
  },
]

/**
 * A new kind in `products` needs an entry here to get a picture of its own.
 */
const pictureOf: Record<string, string> = { AC: '3', AP: '43', RV: '49' }

/**
 * Takes the context first, so that the result can be passed to `map`. `ends` is left out of what
 * the app gets, so the outcome of a setup isn't known in advance.
 */
const shown =
  ({ world }: CallContext) =>
  ({ kind, brand, ends, ...product }: Product) => ({
    ...product,
    id: product.product_uuid,
    img_url: `http://${world.host}/pictures/${pictures.ofService(pictureOf[kind] ?? '')}`,
  })

/**
 * The uuid comes from the app as `unknown`; a value of another type matches no product and is
 * refused like an unknown uuid.
 */
function productOf(uuid: unknown): Product {
  const product = products.find(({ product_uuid }) => product_uuid === uuid)
  if (!product) throw new Refusal(refused.unknownDevice)
  return product
}

/**
 * `randomInt` excludes its upper bound, so the number has exactly ten digits.
 */
const newId = () => ({ feedId: `JD${randomInt(1e9, 1e10)}` })

/**
 * Setup instructions: a single document for products with `config_type` 1115, and for all others a
 * list of pages for each way to connect them.
 */
function description({ name, config_type }: Product, { world }: CallContext) {
  const page = (number: number) => ({
    h5_url: `http://${world.host}/pages/appliance.html?step=${number}`,
  })
  // `desc_version` tells the two forms apart. C2001 gets the single text; A1001, with type 1113,
  // gets two pages for `onkeyconfig` and three for `softap`.
  return config_type === 1115
    ? { desc_version: 1, content: `<h2>${name}</h2><p>Hold "Wi-Fi" until it blinks.</p>` }
    : { desc_version: 2, onkeyconfig: [page(1), page(2)], softap: [page(1), page(2), page(3)] }
}

/** Throws if the user hasn't signed in to the appliance vendor's platform. */
function signedIn({ world, uid }: CallContext) {
  if (!world.applianceUsers.has(uid)) throw new Refusal(refused.notAllowed)
}

export const appliances: Library<ApplianceOperations> = {
  // The token alone signs nobody in: the app has to hand one to `jd_registerAccessToken`. It is
  // valid for 30 days, given in seconds.
  jd_showAuthorizeView: () =>
    after(1, () => ({ tokenInfo: { accessToken: randomUUID(), expiresIn: 30 * 24 * 3600 } })),
  jd_registerAccessToken: ([token], { world, uid }) => {
    // An empty token signs the user out, after which the brand list is refused again.
    if (asText(token)) world.applianceUsers.add(uid)
    else world.applianceUsers.delete(uid)
  },
  jd_getBrandList: ([kind], context) => {
    signedIn(context)
    const ofKind = products.filter((product) => product.kind === kind)
    const brands = [...new Set(ofKind.map(({ brand }) => brand))]
    // With a single brand there is nothing to choose, so AP leads straight to Cedar's products,
    // while AC first offers Alder and Birch. A kind without products gets an empty brand list, not
    // an error.
    return brands.length === 1
      ? { status: 0, type: 'product', productlist: ofKind.map(shown(context)) }
      : {
          status: 0,
          type: 'brand',
          brandlist: brands.map((name) => ({ brand_id: name, cid: kind, name })),
        }
  },
  // `brandId` is the name of the brand, as the brand list uses the name as `brand_id`.
  jd_getProductInfoList: ([cid, brandId], context) => ({
    status: 0,
    productlist: products
      .filter(({ kind, brand }) => kind === cid && brand === brandId)
      .map(shown(context)),
  }),
  jd_getProductDesc: ([uuid], context) => ({
    status: 0,
    info: description(productOf(uuid), context),
  }),
  jd_configNetworkStart: ([uuid, ssid, password]) => {
    const { ends } = productOf(uuid)
    // Wrong Wi-Fi details fail for every product, and ten times later than a setup that gets
    // through. An unknown product is refused before that, without a wait.
    if (!letsIn(asText(ssid), asText(password))) return after(60, () => ({ status: -1 }))
    // A1002 is ready at once and gets its `feedId` here. The others get status 0 with their uuid,
    // which the activation needs; that B1001 is taken shows only there.
    return after(6, () =>
      ends === 'ready' ? { status: 1, info: newId() } : { status: 0, info: { product: uuid } },
    )
  },
  jd_activateAndBindDevice: ([info]) =>
    after(2, () =>
      productOf(asRecord(info).product).ends === 'taken'
        ? { status: 2 }
        : { status: 1, info: newId() },
    ),
  jd_configNetworkStop: () => undefined,
}
