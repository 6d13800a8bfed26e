/** Gateways that stand on somebody's table and belong to no house, by what the cloud says of them. */
export const spareGateways: Record<string, { subType: string; state: string }> = {
  GW2025000001: { subType: 'gwq41', state: '0' },
  GW2025000002: { subType: 'gwq48', state: '0' },
  GW2025000003: { subType: 'gwq49', state: '0' },
  GW2025000004: { subType: 'gwq47', state: '0' },
  GW2025000012: { subType: 'gwq41', state: '2' },
  GW2025000013: { subType: 'gwq41', state: '3' },
  GW2025000014: { subType: 'gwq41', state: '4' },
  GW2025000015: { subType: 'gwq41', state: '5' },
  GW2025000016: { subType: 'gwq41', state: '6' },
  GW2025000018: { subType: 'gwq41', state: '8' },
}

/** The model of a gateway that may be taken into a house. */
export function freeGateway(deviceId: string): string | undefined {
  const spare = spareGateways[deviceId]
  return spare?.state === '0' ? spare.subType : undefined
}
