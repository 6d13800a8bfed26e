import { tryRequest, HttpClient } from '@/app/cloud'
import { type TextKey } from '@/i18n'

import { type Partner } from './partnerLinks'

/** A gateway or wall panel that somebody wants to add. */
export interface NewGateway extends Partial<Partner> {
  deviceId: string
  /** Its model, as far as it is known. */
  devType: string
  deviceName: string
}

/** What the cloud says of a gateway. */
export interface GatewayStatus {
  /** "0" free, "1" in a house, "2" to "8" not to be added as it is. */
  state: string | number
  /** "0" while the cloud can't reach it. */
  deviceState: string | number
  houseId: string
  houseName: string
  deviceId: string
  /** The main gateway above it. */
  masterDeviceId?: string
  /** 1 while the maker's older cloud still has it. */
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

/** How the pages differ in what they do with a gateway that the cloud has judged. */
export interface EntryPoint {
  /** They look for the gateway that a house moves to. */
  moves?: boolean
  /** New panels introduce themselves. */
  introducesPanels?: boolean
  /** So do those in somebody else's house. */
  introducesTaken?: boolean
  /** Which mini gateways are led into a Wi-Fi: those that the cloud has lost, all without one, or each. */
  minis?: 'lost' | 'offline' | 'all'
  /** Whoever has houses is asked whether he wants another one; else he has said so before. */
  offersChoice?: boolean
  /** Whoever has houses has pressed "Create new Place" to get here. */
  hasAsked?: boolean
  /** The gateway has to be in its Wi-Fi by now. */
  mustBeOnline?: boolean
  /** Notices that lead to the supported devices in every build, and by which words. */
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
  /** The pages that bring a mini gateway into a Wi-Fi. */
  connected: { offersChoice: true, mustBeOnline: true },
  move: { moves: true, minis: 'offline' },
} satisfies Record<string, EntryPoint>

export type EntryPointName = keyof typeof entryPoints

/** What comes next for a gateway: a page, or a notice that says why not. */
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
  caller: EntryPoint
  gateway: NewGateway
  judged: GatewayStatus
  /** Those of the user. */
  houseIds: string[]
}

const needsWifiSetup = ({ minis }: EntryPoint, devType: string) =>
  isMini(devType) && !!minis && minis !== 'lost'

function stepForUnbound({ caller, gateway: { devType }, judged, houseIds }: StepInput): NextStep {
  const isOffline = String(judged.deviceState) === '0'
  if (caller.introducesPanels && isPanel(devType)) return 'introduce'
  if (needsWifiSetup(caller, devType))
    return caller.minis === 'all' || isOffline ? 'connect' : 'choose'
  if (caller.mustBeOnline && isOffline) return 'unreachable'
  if (caller.offersChoice && houseIds.length) return 'choose'
  return isOffline ? 'unreachable' : 'createHouse'
}

function stepForBound({ caller, gateway, judged, houseIds }: StepInput): NextStep {
  if (!houseIds.includes(String(judged.houseId)))
    return caller.introducesTaken && isPanel(gateway.devType) ? 'introduce' : 'join'
  return isPanel(gateway.devType) && gateway.confirmUrl ? 'authorizePartner' : 'openOwnHouse'
}

/** What may be done with a gateway; nothing is known of states that the cloud doesn't have yet. */
export function nextStepFor(asked: StepInput): NextStep | undefined {
  const { caller, gateway, judged } = asked
  const state = String(judged.state)
  if (caller.moves && ['0', '1'].includes(state)) return 'move'
  if (state === '0') return stepForUnbound(asked)
  if (state === '1') return stepForBound(asked)
  if (state === '3' && needsWifiSetup(caller, gateway.devType)) return 'connect'
  return stepsByState[state]
}
