import { garden, porch } from './alarm'
import { mkdir, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { SvcType } from '../../src/app/store/svcType'
import { type TextKey } from '../../simulator/cloud/texts'
import { isShared, scene, type Picture } from './picture'
import * as c from './palette'
import { icon } from './picture'
import { render } from './render'
import { writeClip } from './clip'
import { serviceSymbols } from './services'
import { centred } from './symbols'
import { thing } from './looks'
import { at } from './shapes'
import { customize } from './groups/customize'
import { drawRoom } from './parts/rooms'
import * as device from './parts/device'
import { roomHeight, roomWidth } from './parts/room'

/** Icons that users can choose for switches and sockets, each with its label. */
const appliances: readonly (readonly [symbol: string, word: TextKey])[] = [
  ['lightbulb', 'light'],
  ['lamp-pendant', 'pendantLamp'],
  ['lamp', 'tableLamp'],
  ['own:ambientLight', 'zuzezi_ambient_light'],
  ['own:switchOne', 'switch'],
  ['own:socket', 'device_socket'],
  ['fan', 'home_magnet_fan'],
  ['own:television', 'home_magnet_tv'],
  ['own:waterHeater', 'waterHeater'],
  ['own:kettle', 'home_magnet_kettle'],
  ['own:exhaustFan', 'home_magnet_exhaust'],
  ['coffee', 'coffeeMachine'],
]

const openServices = [
  SvcType.svcSwitch,
  SvcType.svcSocket,
  SvcType.svcSwitchRelated,
  SvcType.svcInfraredLearning,
  SvcType.svcOutputEndpoint,
]

const fileName = (symbol: string) =>
  `${symbol.replace('own:', '').replace(/[A-Z]/g, (l) => `-${l.toLowerCase()}`)}.png`
const coloured = (symbol: string) => `icon/${fileName(symbol)}`
/** Path of the white version of an icon, for the coloured buttons of control panels. */
const onButton = (symbol: string) => `button/${fileName(symbol)}`

/** Dark outline for white products: the lists that show them have a white background. */
const outline =
  '<filter id="outline"><feMorphology in="SourceAlpha" operator="dilate" radius="1.8"/>' +
  '<feComponentTransfer result="edge"><feFuncR type="linear" slope="0" intercept="0.2"/>' +
  '<feFuncG type="linear" slope="0" intercept="0.27"/><feFuncB type="linear" slope="0" intercept="0.25"/>' +
  '</feComponentTransfer><feMerge><feMergeNode in="edge"/><feMergeNode in="SourceGraphic"/></feMerge></filter>'
const product = (drawing: string) =>
  scene(100, 100, outline, `<g filter="url(#outline)">${drawing}</g>`)

/**
 * Type code → picture of the product. `key` is the path by which the app requests the picture, if
 * it isn't `device/<type>.png`.
 */
const products: Record<string, { key?: string; picture: Picture }> = {
  gwq41: { picture: product(at(50, 62, 0.72, device.gatewayBox())) },
  gwq42: { picture: product(at(50, 92, 0.8, device.gatewayTower())) },
  gwq43: { picture: product(at(50, 74, 0.86, device.gatewayPuck())) },
  gwq44: { picture: product(at(50, 74, 0.86, device.gatewayPuck(c.blue))) },
  gwq45: { picture: product(at(50, 92, 0.74, device.panelD())) },
  gwq46: {
    key: '2020101614304807248.png',
    picture: product(at(50, 92, 0.8, device.gatewayTower(c.orange))),
  },
  gwq47: { key: '2020101614292769927.png', picture: product(at(50, 86, 0.86, device.bridgeBox())) },
  gwq48: { key: '2020112018065979359.png', picture: product(at(50, 92, 0.78, device.panelS())) },
  gwq49: { key: '2021042810403473734.png', picture: product(at(50, 82, 0.56, device.panelX())) },
  KX61: { picture: product(at(50, 92, 0.84, device.cameraHead())) },
  KX62: { picture: product(at(50, 92, 0.9, device.cameraCube())) },
  KX63: { picture: product(at(50, 92, 0.9, device.cameraCube(c.blue))) },
  KX64: { picture: product(at(50, 94, 0.84, device.cameraBullet())) },
  DHEM01: { picture: product(at(50, 94, 0.78, device.bellCamera())) },
  XM01: { picture: product(at(50, 92, 0.84, device.cameraHead(c.blue))) },
  XM02: { picture: product(at(50, 94, 0.84, device.cameraBullet(c.blue))) },
  ykmy: { picture: product(at(50, 94, 0.78, device.bellCamera())) },
  HUE: { picture: product(at(50, 90, 0.88, device.bridgeBox())) },
  HSB8: { picture: product(at(50, 92, 0.9, device.speaker())) },
  YK01: { picture: product(at(50, 72, 0.96, device.irPuck())) },
  Ff: { picture: thing('own:keyCard', 100) },
}

const flatRoom = (number: number) =>
  scene(roomWidth, roomHeight, drawRoom(number, number % 2 ? 'day' : 'night'))

const backgrounds = [1, 2, 3, 8, 15, 17, 19, 20]

function pictures(): Record<string, Picture> {
  const symbols = new Set([
    ...Object.values(serviceSymbols),
    ...appliances.map(([symbol]) => symbol),
  ])
  return {
    ...Object.fromEntries([...symbols].map((symbol) => [coloured(symbol), thing(symbol, 50)])),
    ...Object.fromEntries(
      [...symbols].map((symbol) => [
        onButton(symbol),
        icon(60, 60, centred(symbol, 30, 30, 54, { line: c.white, tone: '#FFFFFF45' })),
      ]),
    ),
    ...Object.fromEntries(
      Object.entries(products).map(([type, { key, picture }]) => [
        key ?? `device/${type}.png`,
        picture,
      ]),
    ),
    ...Object.fromEntries(
      backgrounds.map((number) => [`background/${number}.png`, flatRoom(number)]),
    ),
    ...Object.fromEntries(
      [0.3, 0.6, 1].flatMap((moment, place) => [
        [`alarm/porch-${place + 1}.png`, porch(moment)],
        [`alarm/garden-${place + 1}.png`, garden(0.3 + moment / 2)],
      ]),
    ),
  }
}

const choice = (symbol: string, word: TextKey) => ({
  icon: coloured(symbol),
  tileIcon: coloured(symbol),
  detailIcon: onButton(symbol),
  word,
})

/** Index with the paths of the pictures, which the simulator uses in its replies. */
const index = () => ({
  services: Object.fromEntries(
    Object.entries(serviceSymbols).map(([id, symbol]) => [id, coloured(symbol)]),
  ),
  buttons: Object.fromEntries(
    Object.entries(serviceSymbols).map(([id, symbol]) => [id, onButton(symbol)]),
  ),
  devices: Object.fromEntries(
    Object.entries(products).map(([type, { key }]) => [type, key ?? `device/${type}.png`]),
  ),
  tiles: Object.fromEntries(
    Object.keys(customize)
      .filter((name) => Number(name) > 0)
      .map((kind) => [kind, `tile/${tileFile(kind)}.png`]),
  ),
  choices: Object.fromEntries(
    openServices.map((id) => [id, appliances.map((entry) => choice(...entry))]),
  ),
  backgrounds: backgrounds.map((number) => `background/${number}.png`),
})

function tileFile(kind: string): string {
  const entry = customize[kind]
  return entry && isShared(entry) ? entry.sameAs : kind
}

/** Writes the pictures that the app loads by URL, in a single density. */
export async function writeCloud(folder: string): Promise<void> {
  const tiles = Object.entries(customize).flatMap(([kind, entry]) =>
    Number(kind) > 0 && !isShared(entry) ? [[`tile/${kind}.png`, entry] as const] : [],
  )
  for (const [path, picture] of [...Object.entries(pictures()), ...tiles]) {
    const file = join(folder, path)
    await mkdir(dirname(file), { recursive: true })
    await writeFile(file, await render(picture, picture.width > 150 ? 2 : 3))
  }
  await writeClip(join(folder, 'alarm/porch'), porch)
  await writeFile(join(folder, 'index.json'), `${JSON.stringify(index(), null, 2)}\n`)
}
