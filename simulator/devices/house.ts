import { SvcType } from '../../src/app/store/svcType'
import { localZone } from '../clock'
import { type ServiceType } from './serviceType'

/** The gateway's own service. Its commands concern the whole house and are implemented in `gateway/`. */
export const house: ServiceType = {
  svcId: SvcType.svcGateway,
  name: 'Gateway',
  category: 2,
  devType: 'gwq41',
  attributes: {
    1: { name: 'Zigbee channel', start: '15', range: '11~26' },
    3: { name: 'Zigbee 3.0 channel', start: '20', range: '11~26' },
    9: { name: 'time zone', start: localZone() },
    24: { name: 'address at home', start: '192.168.1.20' },
    27: { name: 'monitor', start: 'stop', range: 'start|stop' },
    28: { name: 'security mode', start: '1', range: '1|2|3' },
    31: { name: 'main gateway', start: '1', range: '0|1' },
    33: { name: 'its main gateway', start: '' },
    35: { name: 'Zigbee stack', start: '6.10.3' },
    36: { name: 'backup', start: '' },
    37: { name: 'restored', start: '' },
  },
  // Commands of optional features: Zigbee 3.0 pairing (79) and debugging (999). Phones show an
  // optional feature only if the gateway supports its command.
  commands: { 79: {}, 999: {} },
}

export const wallPanel: ServiceType = {
  svcId: SvcType.svcSmartScreen,
  name: 'Wall panel',
  category: 2,
  devType: 'gwq48',
  attributes: { 1: { name: 'pages', start: '' } },
  commands: {
    1: {
      valueTo: '1',
      accepts: (value) => {
        try {
          return Array.isArray(JSON.parse(String(value)))
        } catch {
          return false
        }
      },
    },
  },
}

export const lightBridge: ServiceType = {
  svcId: SvcType.svcBridge,
  name: 'Light bridge',
  category: 11,
  devType: 'HUE',
  attributes: {},
  commands: { 1: { content: (_, service) => service.under() } },
}

export const repeater: ServiceType = {
  svcId: SvcType.svcRepeater,
  name: 'Signal repeater',
  category: 11,
  devType: 'La',
  attributes: {},
  commands: {},
}

/** A device that the vendor's product list doesn't contain yet. */
export const unlistedDevice: ServiceType = {
  svcId: '98',
  name: 'Unlisted device',
  category: 11,
  devType: 'Zu',
  attributes: { 2: { name: 'what it calls itself', start: 'Plug P3' } },
  commands: { 1: {} },
}

/** A device that has joined but isn't supported by the gateway. */
export const unsupportedDevice: ServiceType = {
  svcId: '99',
  name: 'Unsupported device',
  category: 11,
  devType: 'Zs',
  attributes: { 1: { name: 'what it calls its model', start: 'RC-110' } },
  commands: {},
}
