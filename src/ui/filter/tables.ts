import { type TextKey } from '@/i18n'

const codes = (text: string) => text.split(' ')

/** The categories of the filter, by number: their names and the service types in them. */
export const CategorySvcTable: Record<number, { name: TextKey; svcs: string[] }> = {
  1: { name: 'device_smartlock', svcs: codes('2') },
  2: { name: 'house_gateway', svcs: codes('100 103') },
  3: { name: 'device_light', svcs: codes('1 26 46 52 53 64 65 85 86') },
  4: { name: 'device_socket', svcs: codes('9') },
  5: { name: 'device_curtain', svcs: codes('12 22 63 79') },
  6: { name: 'device_hvac', svcs: codes('3 4 5 75 76') },
  7: { name: 'device_air_quality', svcs: codes('10 11 19 69 70 71 80 81') },
  8: { name: 'device_security', svcs: codes('6 7 8 15 16 23 25 31 32 47 59 72') },
  9: { name: 'device_lock_camera', svcs: codes('33 45 55 88') },
  10: { name: 'device_add_category_audiovisual', svcs: codes('50 68') },
  11: { name: 'device_other', svcs: codes('24 27 38 39 48 98 99') },
  12: { name: 'device_add_category_remote_control', svcs: codes('44 51 54 56 58 82') },
  13: { name: 'device_add_home_appliances', svcs: codes('3 43 49 60') },
}

/** The service types that can be picked for a purpose. */
export const admitted = {
  task: codes(
    '1 2 3 4 5 6 7 9 12 22 26 31 32 34 35 36 37 40 41 42 44 45 46 47 49 50 51 52 53 54 56 60 61 68 ' +
      '75 76 79 82 83 85 86',
  ),
  trigger: codes(
    '1 2 5 6 7 8 10 11 15 16 19 23 25 26 34 35 36 37 45 46 47 50 52 53 55 59 69 70 71 72 80 81',
  ),
  bindSwitch: codes('1 34 35 36 37'),
  bindCurtain: codes('12 22 79'),
  bindMutiBtn: codes('26 52 53'),
  zuzezI: codes('1 2 3 4 5 9 12 26 30 46 52 53 56 75 76 79 88'),
  lms: codes('1 2 3 4 5 9 12 26 30 34 46 52 53 68 75 76 79 83 88'),
}

export type FilterType = keyof typeof admitted
