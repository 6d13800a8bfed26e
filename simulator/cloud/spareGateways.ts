export interface SpareGateway {
  subType: string
  /** State in the cloud's reply: "0" for a free gateway. Gateways in any other state can't be added. */
  state: string
  /** "0" if the gateway isn't connected to a network yet. */
  deviceState?: string
  /** 1 if the gateway is still bound to a user in the vendor's older cloud. */
  v6ExistState?: number
  /** 0 if the gateway can't take over the data of another one. */
  supportMigrate?: number
}

/** Gateways that belong to no house, with the cloud's data about them. */
export const spareGateways: Record<string, SpareGateway> = {
  GW2025000001: { subType: 'gwq41', state: '0' },
  GW2025000002: { subType: 'gwq48', state: '0' },
  GW2025000003: { subType: 'gwq49', state: '0' },
  GW2025000004: { subType: 'gwq47', state: '0' },
  GW2025000005: { subType: 'gwq47', state: '0', deviceState: '0' },
  GW2025000012: { subType: 'gwq41', state: '2' },
  GW2025000013: { subType: 'gwq41', state: '3' },
  GW2025000014: { subType: 'gwq41', state: '4' },
  GW2025000015: { subType: 'gwq41', state: '5' },
  GW2025000016: { subType: 'gwq41', state: '6' },
  GW2025000018: { subType: 'gwq41', state: '8' },
  GW2025000019: { subType: 'gwq41', state: '0', v6ExistState: 1 },
}

/**
 * Finds a gateway that belongs to no house. An id that consists of a gateway type and any number,
 * such as "GWQ48123", always stands for a free gateway.
 */
export function spareGateway(deviceId: string): SpareGateway | undefined {
  const [, subType] = /^(GWQ4[1-9])\d+$/.exec(deviceId) ?? []
  const free = subType ? { subType: subType.toLowerCase(), state: '0' } : undefined
  return spareGateways[deviceId] ?? free
}

/** Model of the gateway with this id; undefined if the gateway can't be added to a house. */
export function freeGateway(deviceId: string): string | undefined {
  const spare = spareGateway(deviceId)
  return spare?.state === '0' ? spare.subType : undefined
}
