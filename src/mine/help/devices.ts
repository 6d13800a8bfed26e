/*
 * Holds the table of supported devices and expands it into a flat list with one entry for each
 * model. `supported` is the compact form to edit; `supportedDevices` is built from it once, when
 * the module loads, and is what the help page numbers and prints. The order of the table is kept
 * in the result.
 */
import { type TextKey } from '@/i18n'

/**
 * Supported devices: kind, the gateway version that added support for it, and its models. Model
 * names need no translation. A kind without models is listed as one device.
 */
const supported: [kind: TextKey, version: string, models?: string][] = [
  ['device_name_gwq41', 'V7.0.3'],
  ['device_name_gwq42', 'V7.0.3'],
  ['device_name_gwq43', 'V7.0.3'],
  ['device_name_gwq44', 'V7.0.5'],
  ['device_name_gwq45', 'V7.1.0'],
  ['device_gwq47_name', 'V7.0.6', 'GWQ47, GWQ48'],
  ['house_fog_calculation_host', 'V7.1.2'],
  ['device_mode_switch', 'V7.0.3', '1, 2, 3, 4, 6, 1 L, 2 L, 3 L, 4 L, 16A, Wi-Fi, Zigbee 3.0'],
  ['device_mode_scenes', 'V7.0.3', '1, 2, 3, 4, 6, 8'],
  ['device_mode_band', 'V7.0.4', '1, 2, 3, 4'],
  ['device_air_switch', 'V7.0.5', '1P, 2P, 3P, 4P'],
  ['device_socket', 'V7.0.3', '10A, 16A, 10A USB, 16A USB, UK, EU, US'],
  ['device_curtain', 'V7.0.3', '1, 2, 24V, 220V, RS485, Wi-Fi, Zigbee 3.0'],
  ['zuzezi_curtain_cloth', 'V7.0.4', '24V, 220V'],
  ['zuzezi_curtain_gauze', 'V7.0.4', '24V, 220V'],
  ['device_name_drying_rack', 'V7.0.6', '1, 2, Wi-Fi'],
  ['device_smartlock', 'V7.0.3', 'S1, S2, S3, X1, X2, X3, Pro, Wi-Fi, Zigbee 3.0'],
  ['visual_intelligent_lock', 'V7.1.0', '1, 2, Pro'],
  ['device_mini_device_name', 'V7.0.3', '1, 2, Mini, Zigbee 3.0'],
  ['message_contact_sensor', 'V7.0.3', '1, 2, Mini, Zigbee 3.0'],
  ['doorbell_gateway_use_2', 'V7.0.3', '1, 2, Zigbee 3.0'],
  ['doorbell_gateway_use_3', 'V7.0.3', '1, 2, Zigbee 3.0'],
  ['device_emergency_button', 'V7.0.3', '1, 2, SOS'],
  ['device_air_quality', 'V7.0.5', 'PM2.5, CO₂, VOC, HCHO, 5 in 1, 7 in 1'],
  ['device_temperature', 'V7.0.3', '1, 2, Mini'],
  ['device_illumination', 'V7.0.4', '1, 2'],
  ['device_0_10v_home', 'V7.0.4', '0-10V, DALI, Triac, 24V'],
  ['device_0_10v_thermostat', 'V7.0.5', 'CW, DALI, 24V, Zigbee 3.0'],
  ['device_0_10v_light_color', 'V7.0.5', 'RGB, RGBW, RGBCW, DALI'],
  ['zuzezi_ambient_light', 'V7.0.6', '1, 2'],
  ['device_name_hint', 'V7.0.4', '1, 2, 24V, 220V, RS485'],
  ['device_details_ac', 'V7.0.4', 'VRF, RS485, IR, Wi-Fi, 4 in 1, 8 in 1'],
  ['device_floorheat_home_name', 'V7.0.4', '16A, 24V, 220V, RS485'],
  ['device_82_air_supply', 'V7.0.5', '1, 2, RS485'],
  ['device_82_type_heat', 'V7.1.1', '1, 2'],
  ['device_air_purifier', 'V7.0.6', '1, 2, Wi-Fi'],
  ['device_sweeping_home', 'V7.0.7', '1, 2'],
  ['device_range_hood', 'V7.0.7'],
  ['device_manipulator', 'V7.0.5', '1, 2'],
  ['device_add_translator', 'V7.0.6', 'RS485, RS232, IO, USB'],
  ['device_wifi_infrared_transponder', 'V7.0.5', '1, 2'],
  ['device_name_lumeo_s', 'V7.0.8'],
  ['device_name_lumeo_x', 'V7.1.0'],
  ['device_add_category_zenpad', 'V7.1.3', '4", 6", 8", 10"'],
  ['device_ai_camera', 'V7.0.8', '1, 2, Pro'],
  ['device_kx62_name_outdoor_camera', 'V7.1.2'],
  ['camera_kx63_name', 'V7.1.4'],
  ['scene_music', 'V7.0.6', '1, 2, 4, 8'],
  ['device_add_category_audiovisual', 'V7.1.5', '1, 2'],
  ['device_doorbell_button_name', 'V7.0.8', '1, 2'],
  ['device_add_category_quorel', 'V7.1.8'],
]

export interface SupportedDevice {
  /**
   * Still a translation key: the page looks up the name when it is built, so the list itself
   * doesn't depend on the language.
   */
  kind: TextKey
  /**
   * Empty for a kind without models; the page trims the space that would then follow the name.
   */
  model: string
  /**
   * Copied from the kind to each of its models, so models that need different versions must stand
   * on separate lines of the table.
   */
  version: string
}

/**
 * The separator is a comma with a space: 'GWQ47, GWQ48' gives two entries, both with V7.0.6, but
 * without the space it would stay one model. A kind without models falls back to a list with one
 * empty string; an empty list would make `flatMap` drop the kind.
 */
export const supportedDevices: SupportedDevice[] = supported.flatMap(([kind, version, models]) =>
  (models?.split(', ') ?? ['']).map((model) => ({ kind, model, version })),
)
