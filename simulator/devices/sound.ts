/*
 * Defines four simulated sound devices: a home cinema, a chime, a doorbell gateway and an alarm
 * clock. Most of their commands set an attribute to the received value or report it. The others
 * step through a fixed set of values, split a combined value, or edit the list of alarms with the
 * helpers from `./list`.
 */
import { SvcType } from '../../src/app/store/svcType'
import { asRecord, asText } from '../values'
import { add, edit, remove } from './list'
import { type ServiceType } from './serviceType'

/** Keys of the home cinema's remote control. Tasks can use them as triggers. */
const remoteKeys = Object.fromEntries(
  Array.from({ length: 41 }, (_, index) => [
    String(index + 5),
    { name: `key ${index + 1}`, start: '0', range: '0|1' },
  ]),
)

/**
 * Serves as the text of attribute 1 and, with "|" between the numbers, as the range of attribute
 * 2, so the two can't drift apart.
 */
const avScenes = '2,3,4,5,6,9'

/**
 * The remote's 41 keys take up attributes 5 to 45: "key 1" is attribute 5 and "key 41" is
 * attribute 45.
 */
export const avController: ServiceType = {
  svcId: SvcType.svcAVController,
  name: 'Home cinema',
  category: 10,
  devType: 'Kc',
  attributes: {
    1: { name: 'scenes', start: avScenes },
    2: { name: 'current scene', start: '2', range: avScenes.replaceAll(',', '|') },
    ...remoteKeys,
  },
  commands: { 1: { valueTo: '2' }, 2: { reports: ['2'] }, 3: { reports: ['1'] } },
}

/**
 * The start can be later than the end, as here, where the time runs past midnight. There is no
 * range, so command 4 checks the format itself.
 */
const window = { name: 'quiet from and to', start: '2200-0700' }

export const chime: ServiceType = {
  svcId: SvcType.svcDoorbell,
  name: 'Chime',
  category: 8,
  devType: 'Kd',
  attributes: {
    1: window,
    2: { name: 'tone', start: '1', range: '1|2|3|4|5' },
    3: { name: 'volume', start: '2', range: '1|2|3' },
  },
  commands: {
    1: { reports: ['2'] },
    2: {
      // Steps to the next tone and wraps round: 1 gives 2, and 5 gives 5 % 5 + 1 = 1.
      run: (_, service) => service.set({ 2: String((Number(service.get('2')) % 5) + 1) }),
    },
    3: {
      // The same with three volumes, so 3 is followed by 1. The divisor must equal the number of
      // values in the range.
      run: (_, service) => service.set({ 3: String((Number(service.get('3')) % 3) + 1) }),
    },
    4: { valueTo: '1', status: 1, accepts: (value) => /^\d{4}-\d{4}$/.test(String(value)) },
    5: { reports: ['2'] },
  },
}

export const doorbellGateway: ServiceType = {
  svcId: SvcType.svcFancyBell,
  name: 'Doorbell gateway',
  category: 8,
  devType: 'Ke',
  attributes: {
    1: { name: 'light colour', start: '01', range: '01|02|03|04|05|07' },
    2: { name: 'light mode', start: '00', range: '00|01|02|03|04|05' },
    3: { name: 'sound', start: '1', range: '1~12' },
  },
  commands: {
    1: { valueTo: '3' },
    2: {
      // The value can omit the colour, which then stays unchanged.
      accepts: (value) => /^(0[1-57])?#0[0-5]$/.test(String(value)),
      run: (value, service) => {
        // "02#03" sets both parts. "#03" yields an empty colour, which falls back to the current
        // one.
        const [colour, mode] = String(value).split('#')
        service.set({ 1: colour || service.get('1'), 2: mode })
      },
    },
    3: { valueTo: '3' },
  },
}

const mostClocks = 10

/**
 * The hour setting has eight characters: 0 or 1, then a 1, then six hexadecimal digits. The
 * initial "11070000" fits this pattern.
 */
export const alarmClock: ServiceType = {
  svcId: SvcType.svcAlarmClock,
  name: 'Alarm clock',
  category: 11,
  devType: 'GWMN',
  attributes: {
    1: { name: 'strikes the hour', start: '11070000' },
    2: {
      name: 'clocks',
      start: [
        {
          id: '1',
          time: '07:05',
          sound: 'dev#2#61#3#4',
          repeat: '1',
          weeks: '0111110',
          enable: '1',
        },
      ],
    },
  },
  commands: {
    1: { valueTo: '1', accepts: (value) => /^[01]1[\da-f]{6}$/i.test(String(value)) },
    2: {
      ...add('2', { most: mostClocks }),
      // Has to come after the spread, so that it takes precedence over an `accepts` that `add` may
      // return.
      accepts: (value) => /^\d\d:\d\d$/.test(asText(asRecord(value).time)),
    },
    3: edit('2'),
    4: remove('2'),
  },
}
