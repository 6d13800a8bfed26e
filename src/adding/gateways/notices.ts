import { type NextStep } from './gatewayStatus'
import { type Notice } from './notice'

/**
 * Notice that a wall panel was added, but its partner (a third-party service) couldn't be
 * authorised. On the next page, the user can scan the code on the panel to authorise the partner.
 */
export const partnerNotAuthorized = (devType: string): Notice => ({
  title: 'add_device_timed_out',
  text: devType === 'gwq48' ? 'add_device_timed_out_hint' : 'add_device_timed_out_hint_lmx',
  close: 'device_scan',
})

/** Next step → notice. If the step also opens a page, the notice is shown before that page. */
export const notices = {
  createHouse: {
    title: 'house_new_gateway_hint',
    text: 'house_new_gateway_2',
    agree: 'house_go_to_create',
  },
  unreachable: { title: 'house_unable_bind', text: 'house_gateway_offline' },
  openOwnHouse: { title: 'device_already_device', text: 'device_already_device_hint' },
  upgrade: {
    title: 'upgrade_hint',
    text: 'upgrade_v6_gateway',
    method: 'upgrade_method_hint',
    close: 'upgrade_wait',
    closesOnChange: true,
  },
  upgradeOld: {
    title: 'upgrade_gateway_v6_low',
    text: 'upgrade_gateway_v6_low_1',
    method: 'upgrade_gateway_v6_low_2',
  },
  offline: { title: 'upgrade_gateway_offline', text: 'upgrade_gateway_offline_hint' },
  unsupported: {
    title: 'upgrade_not_support',
    text: 'upgrade_not_support_hint',
    isUnsupported: true,
  },
  unregistered: { title: 'upgrade_not_support_device', text: 'upgrade_not_out_of_stock' },
  unknown: { title: 'device_unknown', text: 'upgrade_not_in_storage' },
} satisfies Partial<Record<NextStep, Notice>>
