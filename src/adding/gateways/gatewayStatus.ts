import { tryRequest, HttpClient } from '@/app/cloud'
import { type TextKey } from '@/i18n'

import { type Partner } from './partnerLinks'

/** Gateway or wall panel to add. */
export interface NewGateway extends Partial<Partner> {
  deviceId: string
  /** Model code, empty if unknown. */
  devType: string
  deviceName: string
}

/** Status of a gateway in the cloud. */
export interface GatewayStatus {
  /**
   * "0": the gateway belongs to no house. "1": it is in a house. "2" to "8": it can't be added
   * right away, for example because it is offline. `stepsByState` contains the next step for each
   * of these states.
   */
  state: string | number
  /** "0" if the gateway is offline. */
  deviceState: string | number
  houseId: string
  houseName: string
  deviceId: string
  /** Id of the main gateway that manages this one. */
  masterDeviceId?: string
  /** 1 if the gateway is still bound in the maker's older cloud. */
  v6ExistState?: number | string
  subType?: string
}

export const fetchGatewayStatus = (deviceIds: string) =>
  tryRequest(
    HttpClient.get<{ devices?: GatewayStatus[] }>('/iot/v7/user/device/house/create/judge', {
      deviceIds,
    }),
  )

export const isPanel = (devType: string) => ['gwq48', 'gwq49'].includes(devType)
export const isMini = (devType: string) => devType === 'gwq47'

/** Page from which the user adds a gateway, such as the scanner. Its options determine the next step. */
export interface EntryPoint {
  /**
   * Set if the user selects a new gateway for an existing house: the house is then moved to that
   * gateway.
   */
  moves?: boolean
  /** Opens the introduction page first if the gateway is a new wall panel. */
  introducesPanels?: boolean
  /** Opens the introduction page also for wall panels that are already in another user's house. */
  introducesTaken?: boolean
  /**
   * Mini gateways for which the Wi-Fi setup opens first. "lost": those that the cloud can't find.
   * "offline": also those that the cloud lists as offline. "all": every mini gateway.
   */
  minis?: 'lost' | 'offline' | 'all'
  /**
   * Opens a page on which users who already have a house choose between a new house and an existing
   * house for the gateway. Not set if an earlier page has already offered that choice.
   */
  offersChoice?: boolean
  /**
   * Set if the page has a button "Create new Place". When users who already have a house press that
   * button, they aren't asked again whether they want another house.
   */
  hasAsked?: boolean
  /** Set if the Wi-Fi of the gateway was set up before, so that the gateway must be online by now. */
  mustBeOnline?: boolean
  /**
   * Next step → text of a link to the supported devices, which is shown in the notice for that
   * step. In notices for other steps, such a link only appears in the maker's own build.
   */
  links?: Partial<Record<NextStep, TextKey>>
}

export const entryPoints = {
  scanner: { introducesPanels: true, minis: 'offline', offersChoice: true },
  typedId: { introducesPanels: true, minis: 'all', offersChoice: true },
  search: { links: { upgrade: 'upgrade_support_device_list' } },
  addDevice: {
    introducesPanels: true,
    introducesTaken: true,
    hasAsked: true,
    minis: 'lost',
    links: { upgrade: 'upgrade_support_device', unsupported: 'upgrade_support_device' },
  },
  /** For the pages that connect a mini gateway to the Wi-Fi. */
  connected: { offersChoice: true, mustBeOnline: true },
  move: { moves: true, minis: 'offline' },
} satisfies Record<string, EntryPoint>

export type EntryPointName = keyof typeof entryPoints

/** Next step for a gateway: a page, or a notice with the reason why it can't be added. */
export type NextStep =
  | 'move'
  | 'introduce'
  | 'connect'
  | 'choose'
  | 'createHouse'
  | 'unreachable'
  | 'authorizePartner'
  | 'openOwnHouse'
  | 'join'
  | 'upgrade'
  | 'upgradeOld'
  | 'offline'
  | 'unsupported'
  | 'unregistered'
  | 'unknown'

const stepsByState: Partial<Record<string, NextStep>> = {
  2: 'upgrade',
  3: 'offline',
  4: 'unsupported',
  5: 'unregistered',
  6: 'unknown',
  7: 'join',
  8: 'upgradeOld',
}

interface StepInput {
  entryPoint: EntryPoint
  gateway: NewGateway
  gatewayStatus: GatewayStatus
  /** Ids of the user's houses. */
  houseIds: string[]
}

const needsWifiSetup = ({ minis }: EntryPoint, devType: string) =>
  isMini(devType) && !!minis && minis !== 'lost'

function stepForUnbound({
  entryPoint,
  gateway: { devType },
  gatewayStatus,
  houseIds,
}: StepInput): NextStep {
  const isOffline = String(gatewayStatus.deviceState) === '0'
  if (entryPoint.introducesPanels && isPanel(devType)) return 'introduce'
  if (needsWifiSetup(entryPoint, devType))
    return entryPoint.minis === 'all' || isOffline ? 'connect' : 'choose'
  if (entryPoint.mustBeOnline && isOffline) return 'unreachable'
  if (entryPoint.offersChoice && houseIds.length) return 'choose'
  return isOffline ? 'unreachable' : 'createHouse'
}

function stepForBound({ entryPoint, gateway, gatewayStatus, houseIds }: StepInput): NextStep {
  if (!houseIds.includes(String(gatewayStatus.houseId)))
    return entryPoint.introducesTaken && isPanel(gateway.devType) ? 'introduce' : 'join'
  return isPanel(gateway.devType) && gateway.confirmUrl ? 'authorizePartner' : 'openOwnHouse'
}

/**
 * Decides on the next step for a gateway by its status in the cloud; `undefined` for an unknown
 * status.
 */
export function nextStepFor(input: StepInput): NextStep | undefined {
  const { entryPoint, gateway, gatewayStatus } = input
  const state = String(gatewayStatus.state)
  if (entryPoint.moves && ['0', '1'].includes(state)) return 'move'
  if (state === '0') return stepForUnbound(input)
  if (state === '1') return stepForBound(input)
  if (state === '3' && needsWifiSetup(entryPoint, gateway.devType)) return 'connect'
  return stepsByState[state]
}
