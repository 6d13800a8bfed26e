import { type RoomInfo, type SvcRecord } from '@/app/store'
import { type HouseModeRow } from '@/app/store/types'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { lan_str, type TextKey } from '@/i18n'

/** What a switch can be told to drive. */
export const SwitchPurposeTable: [svcId: SvcId, name: TextKey][] = [
  [SvcType.svcSwitch, 'switch_switch_mode'],
  [SvcType.svcDualControlBtn, 'switch_band_mode'],
  [SvcType.svcSceneBtn, 'device_mode_scenes'],
  [SvcType.svcMagnetCurtainOpen, 'home_magnet_curtain_switch_on'],
  [SvcType.svcMagnetCurtainClose, 'home_magnet_curtain_switch_off'],
  [SvcType.svcFreshAir, 'home_magnet_centilation'],
  [SvcType.svcExhaust, 'home_magnet_exhaust'],
  [SvcType.svcFan, 'home_magnet_fan'],
  [SvcType.svcWaterPump, 'home_magnet_water_pump'],
  [SvcType.svcSocket, 'device_socket'],
  [SvcType.svcTV, 'home_magnet_tv'],
  [SvcType.svcWaterHeater, 'home_magnet_water_heater'],
  [SvcType.svcElectricKettle, 'home_magnet_kettle'],
  [SvcType.svcColorLight, 'device_0_10v_light_color'],
  [SvcType.svcWarmLight, 'device_0_10v_thermostat'],
  [SvcType.svcCurtainController, 'home_curtain'],
  [SvcType.svcCurtainMotor, 'device_use_curtain_on'],
  [SvcType.svcCurtainBinding, 'device_bind_curtain'],
  [SvcType.svcDimmingBtn, 'device_0_10v_home'],
  [SvcType.svcDimmingBinding, 'knob_dimming_bind'],
  [SvcType.svcWarmLightBinding, 'knob_dimming_thermostat'],
  [SvcType.svcDoorbellBtn, 'device_doorbell_button_name'],
  [SvcType.svcCentralControlBtn, 'device_switch_group'],
  [SvcType.svcBindingBtn, 'device_switch_strong_bind'],
  [SvcType.svcWarmLightController, 'device_0_10v_thermostat'],
  [SvcType.svcColorLightController, 'device_0_10v_light_color'],
]

/** Empty for a purpose that this app doesn't know. */
export function purposeName(svcId: string): string {
  const name = SwitchPurposeTable.find(([code]) => code === svcId)?.[1]
  return name ? lan_str(name) : ''
}

/** The services that the design of the house has planned for such a device, and that none is yet. */
export function plannedFor(
  { zone, svcId }: SvcRecord,
  planned: HouseModeRow[],
  rooms: RoomInfo[],
): HouseModeRow[] {
  const room = rooms.findLast(({ zoneId }) => zoneId === zone)?.name ?? ''
  return planned.filter(
    (row) => row.roomName === room && row.svcId === svcId && String(row.setState) === '0',
  )
}

/** The design once one of its services has found its device. */
export const withSetUp = (planned: HouseModeRow[], done: HouseModeRow) =>
  planned.map((row) =>
    JSON.stringify(row) === JSON.stringify(done) ? { ...row, setState: '1' } : row,
  )
