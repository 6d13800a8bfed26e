/*
 * Simulates household appliances whose state goes on changing after a command. Commands either
 * copy their value to an attribute or run a function, which may start a named timer with `later`;
 * periodic steps change air quality and battery charge. A new command first stops the timer of the
 * same name, as an outdated one would overwrite the newer state. Delays are in seconds.
 */
import { SvcType } from '../../src/app/store/svcType'
import { onOff, power } from './onOff'
import { type Command, type LiveService, type ServiceType } from './serviceType'

/**
 * Messages for switching on and off, shared by the air purifier and the range hood, whose
 * attribute 1 is the power.
 */
const tells = { '1=1': '010032', '1=0': '010042' }

export const airPurifier: ServiceType = {
  svcId: SvcType.svcAirPurifierDevice,
  name: 'Air purifier',
  category: 13,
  devType: 'Ja',
  attributes: {
    1: power,
    2: { name: 'mode', start: '1', range: '0|1|2|3|4|5|6|7' },
    3: { name: 'fan speed', start: '3', range: '1~10' },
    4: { name: 'PM2.5', start: '24', range: '0~999' },
    5: { name: 'volatile compounds', start: '0', range: '0~3' },
    6: { name: 'air quality', start: '0', range: '0~3' },
    7: { name: 'hours left for the first filter', start: '1840', range: '0~9999' },
    9: { name: 'hours left for the second filter', start: '620', range: '0~9999' },
  },
  commands: { 1: { valueTo: '1' }, 2: { valueTo: '2' }, 3: { valueTo: '3' } },
  messageCodes: tells,
  ticks: {
    every: 60,
    step: (service) => {
      // The value falls by 2 per step while the purifier runs and rises by 1 while it is off,
      // within 6 to 40. From 24, it reaches 6 after nine steps.
      const change = service.get('1') === '1' ? -2 : 1
      service.set({ 4: String(Math.min(40, Math.max(6, Number(service.get('4')) + change))) })
    },
  },
}

/**
 * Values of the vacuum's attribute 5. The battery step depends on them: it discharges while
 * working, charges in the dock and stays the same in any other state.
 */
const standby = '1'
const working = '2'
const toDock = '3'
const charging = '4'

/**
 * Movement ends at once, but charging starts 12 seconds later, when the way to the dock is over.
 * The timer has the same name as the one for cleaning, so one `stop` call cancels either.
 */
function goHome(service: LiveService) {
  service.set({ 3: '0', 5: toDock })
  service.later(12, () => service.set({ 5: charging }), 'way')
}

/**
 * Starts to clean. The vacuum returns to its dock after 25 minutes, when the floor is done. It
 * returns earlier if its battery is low.
 */
function clean(service: LiveService) {
  // Without this, the end of an earlier cleaning or trip to the dock would interrupt the new one.
  service.stop('way')
  service.set({ 1: '1', 3: '1', 5: working })
  service.later(25 * 60, () => goHome(service), 'way')
}

export const robotVacuum: ServiceType = {
  svcId: SvcType.svcRobotVacuum,
  name: 'Robot vacuum',
  category: 13,
  devType: 'Jb',
  attributes: {
    1: { ...power, start: '1' },
    2: { name: 'mode', start: '4', range: '1|2|3|4|5|6' },
    3: { name: 'moves', start: '0', range: '0|1' },
    4: { name: 'last direction', start: '1', range: '1|2|3|4' },
    5: { name: 'what it does', start: charging, range: '0|1|2|3|4|5' },
    6: { name: 'water for mopping', start: '1', range: '0|1|2' },
    9: { name: 'battery in %', start: '86', range: '0~100' },
    10: { name: 'fault', start: '0', range: '0~11' },
  },
  commands: {
    1: {
      valueTo: '1',
      run: (value, service) => {
        service.stop('way')
        // Switching on leaves the vacuum in standby and doesn't start cleaning. Both directions
        // end any movement and cancel a pending return.
        service.set({ 3: '0', 5: value === '1' ? standby : '0' })
      },
    },
    2: {
      valueTo: '2',
      // Mode "4" sends the vacuum home; choosing any other mode starts cleaning at once.
      run: (value, service) => (value === '4' ? goHome(service) : clean(service)),
    },
    3: {
      valueTo: '3',
      run: (value, service) => {
        if (value === '1') return clean(service)
        service.stop('way')
        service.set({ 5: standby })
      },
    },
    4: { valueTo: '4' },
    6: { valueTo: '6' },
  },
  ticks: {
    every: 60,
    step: (service) => {
      const change = { [working]: -1, [charging]: 1 }[service.get('5')] ?? 0
      const battery = Math.min(100, Math.max(0, Number(service.get('9')) + change))
      if (change) service.set({ 9: String(battery) })
      // A drop from 15 to 14 sends the vacuum home. That changes its state, so `change` is 0 in
      // the next step and the return isn't started again. The check for a negative change lets a
      // nearly empty battery charge in the dock.
      if (battery < 15 && change < 0) goHome(service)
    },
  },
}

/**
 * Command 2 turns off power and fan together but leaves the light as it is.
 */
export const rangeHood: ServiceType = {
  svcId: SvcType.svcRangeHood,
  name: 'Range hood',
  category: 13,
  devType: 'Jc',
  attributes: {
    1: power,
    2: { name: 'light', start: '0', range: '0|1' },
    3: { name: 'fan speed', start: '0', range: '0|2|4|5' },
  },
  commands: {
    1: onOff[1] ?? {},
    2: { assigns: { 1: '0', 3: '0' } },
    3: { valueTo: '2' },
    4: { valueTo: '3' },
  },
  messageCodes: tells,
}

/**
 * Command that runs a function of the appliance for some minutes: "1,30" means 30 minutes, "0,0"
 * stops it.
 */
function runsFor(attrId: string): Command {
  const minutePassed = (service: LiveService) => {
    // "1,30" becomes "1,29" after a minute. "1,1" leaves 0 minutes, so it becomes "0,0" and no
    // further timer is started.
    const left = Number(service.get(attrId).split(',')[1]) - 1
    service.set({ [attrId]: left > 0 ? `1,${left}` : '0,0' })
    if (left > 0) service.later(60, () => minutePassed(service), attrId)
  }
  return {
    // Allows 1 to 999 minutes, or exactly "0,0". Mixed forms such as "1,0" or "0,5" are refused,
    // so the countdown starts from a positive number.
    accepts: (value) => /^(1,[1-9]\d{0,2}|0,0)$/.test(String(value)),
    run: (value, service) => {
      service.set({ [attrId]: value })
      // Ends a countdown that is still running, as two of them would take off two minutes per
      // minute. The timer is named after the attribute, which lets air, heat and disinfection run
      // side by side.
      service.stop(attrId)
      if (value !== '0,0') service.later(60, () => minutePassed(service), attrId)
    },
  }
}

const still = '2'

export const dryingRack: ServiceType = {
  svcId: SvcType.svcClothesRack,
  name: 'Drying rack',
  category: 12,
  devType: 'Jd',
  attributes: {
    1: { name: 'moves', start: still, range: '0|1|2' },
    4: { name: 'light', start: '0', range: '0|1' },
    5: { name: 'where it is', start: '1', range: '0|1|2' },
    6: { name: 'air', start: '0,0' },
    7: { name: 'heat', start: '0,0' },
    8: { name: 'disinfection', start: '0,0' },
    9: { name: 'usual minutes of air or heat', start: '60', range: '1~240' },
    10: { name: 'usual minutes of disinfection', start: '30', range: '1~240' },
  },
  commands: {
    1: {
      valueTo: '1',
      run: (value, service) => {
        service.stop('way')
        // A stop on the way leaves the rack at neither end, position "0". Otherwise it arrives
        // after 9 seconds: direction "1" ends at position "1", direction "0" at position "2", and
        // the movement is set back to `still`.
        if (value === still) return service.set({ 5: '0' })
        const end = value === '1' ? '1' : '2'
        service.later(9, () => service.set({ 1: still, 5: end }), 'way')
      },
    },
    4: { valueTo: '4' },
    5: runsFor('6'),
    6: runsFor('7'),
    7: runsFor('8'),
    9: { valueTo: '9' },
    10: { valueTo: '10' },
  },
}
