import { answered, HttpClient } from '@/app/cloud'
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
export interface Judgement {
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

export const askForJudgement = (deviceIds: string) =>
  answered(
    HttpClient.get<{ devices?: Judgement[] }>('/iot/v7/user/device/house/create/judge', {
      deviceIds,
    }),
  )

export const isPanel = (devType: string) => ['gwq48', 'gwq49'].includes(devType)
export const isMini = (devType: string) => devType === 'gwq47'

/** How the pages differ in what they do with a gateway that the cloud has judged. */
export interface Caller {
  /** They look for the gateway that a house moves to. */
  moves?: boolean
  /** New panels introduce themselves. */
  introducesPanels?: boolean
  /** So do those in somebody else's house. */
  introducesTaken?: boolean
  /** Which mini gateways are led into a Wi-Fi: those that the cloud has lost, all without one, or each. */
  minis?: 'lost' | 'offline' | 'all'
  /** Whoever has houses is asked whether he wants another one; else he has said so before. */
  asks?: boolean
  /** Whoever has houses has pressed "Create new Place" to get here. */
  hasAsked?: boolean
  /** The gateway has to be in its Wi-Fi by now. */
  needsNet?: boolean
  /** Notices that lead to the supported devices in every build, and by which words. */
  links?: Partial<Record<Verdict, TextKey>>
}

export const callers = {
  scanner: { introducesPanels: true, minis: 'offline', asks: true },
  typedId: { introducesPanels: true, minis: 'all', asks: true },
  search: { links: { upgrade: 'upgrade_support_device_list' } },
  hub: {
    introducesPanels: true,
    introducesTaken: true,
    hasAsked: true,
    minis: 'lost',
    links: { upgrade: 'upgrade_support_device', unsupported: 'upgrade_support_device' },
  },
  /** The pages that bring a mini gateway into a Wi-Fi. */
  connected: { asks: true, needsNet: true },
  move: { moves: true, minis: 'offline' },
} satisfies Record<string, Caller>

export type CallerName = keyof typeof callers

/** What comes next for a gateway: a page, or a notice that says why not. */
export type Verdict =
  | 'move'
  | 'introduce'
  | 'connect'
  | 'choose'
  | 'found'
  | 'unreachable'
  | 'letIn'
  | 'own'
  | 'join'
  | 'upgrade'
  | 'upgradeOld'
  | 'offline'
  | 'unsupported'
  | 'unregistered'
  | 'unknown'

const unfit: Partial<Record<string, Verdict>> = {
  2: 'upgrade',
  3: 'offline',
  4: 'unsupported',
  5: 'unregistered',
  6: 'unknown',
  7: 'join',
  8: 'upgradeOld',
}

interface Asked {
  caller: Caller
  gateway: NewGateway
  judged: Judgement
  /** Those of the user. */
  houseIds: string[]
}

const connects = ({ minis }: Caller, devType: string) =>
  isMini(devType) && !!minis && minis !== 'lost'

function free({ caller, gateway: { devType }, judged, houseIds }: Asked): Verdict {
  const isOffline = String(judged.deviceState) === '0'
  if (caller.introducesPanels && isPanel(devType)) return 'introduce'
  if (connects(caller, devType)) return caller.minis === 'all' || isOffline ? 'connect' : 'choose'
  if (caller.needsNet && isOffline) return 'unreachable'
  if (caller.asks && houseIds.length) return 'choose'
  return isOffline ? 'unreachable' : 'found'
}

function taken({ caller, gateway, judged, houseIds }: Asked): Verdict {
  if (!houseIds.includes(String(judged.houseId)))
    return caller.introducesTaken && isPanel(gateway.devType) ? 'introduce' : 'join'
  return isPanel(gateway.devType) && gateway.confirmUrl ? 'letIn' : 'own'
}

/** What may be done with a gateway; nothing is known of states that the cloud doesn't have yet. */
export function verdictOn(asked: Asked): Verdict | undefined {
  const { caller, gateway, judged } = asked
  const state = String(judged.state)
  if (caller.moves && ['0', '1'].includes(state)) return 'move'
  if (state === '0') return free(asked)
  if (state === '1') return taken(asked)
  if (state === '3' && connects(caller, gateway.devType)) return 'connect'
  return unfit[state]
}
