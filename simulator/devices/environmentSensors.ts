/*
 * Defines sensors whose readings change by themselves. At each tick a sensor's `step` calls
 * `drift`, which reads the stored value, moves it a little and stores it again, so each reading
 * continues from the last one. Sensors with a grade then derive it from the new reading with
 * `levelAbove`. The gas sensors differ only in their usual value and limits, so `gasReading`
 * builds them all.
 */
import { SvcType } from '../../src/app/store/svcType'
import { type LiveService, type ServiceType } from './serviceType'

/** Random walk of a reading around its usual value. */
function drift(service: LiveService, attrId: string, home: number, step: number) {
  const now = Number(service.get(attrId))
  // A tenth of the distance to `home` is taken back, and up to half a `step` is added or removed
  // at random: 52 with a home of 42 and a step of 12 becomes 51 plus or minus 6. Only 0 is
  // enforced as a limit; the pull towards `home` is what keeps high readings down.
  const next = Math.max(0, now + (home - now) * 0.1 + (Math.random() - 0.5) * step)
  // Small steps need a decimal, or rounding would swallow them. A step of 2 or more gives whole
  // numbers.
  const digits = step < 2 ? 10 : 1
  service.set({ [attrId]: String(Math.round(next * digits) / digits) })
}

export const climateSensor: ServiceType = {
  svcId: SvcType.svcTemperatureSensor,
  name: 'Temperature and humidity',
  category: 7,
  devType: 'Fa',
  attributes: {
    1: { name: 'temperature in °C', start: '22.4', range: '-20~60' },
    2: { name: 'humidity in %', start: '48', range: '0~100' },
  },
  commands: {},
  ticks: {
    every: 90,
    step: (service) => {
      drift(service, '1', 22, 0.6)
      drift(service, '2', 48, 2)
    },
  },
}

export const lightSensor: ServiceType = {
  svcId: SvcType.svcLightSensor,
  name: 'Light sensor',
  category: 7,
  devType: 'Fb',
  attributes: {
    1: { name: 'light in lux', start: '640', range: '0~100000' },
    5: { name: 'reports changes of', start: '50', range: '10~500' },
  },
  commands: { 1: { valueTo: '5' } },
  ticks: { every: 120, step: (service) => drift(service, '1', 640, 90) },
}

/**
 * Counts the limits that are exceeded, in whatever order they are. With 50, 100 and 150, a value
 * of 50 is still level 1, and 120 is level 3.
 */
const levelAbove = (limits: number[], value: number) =>
  String(limits.filter((limit) => value > limit).length + 1)

export const airQualitySensor: ServiceType = {
  svcId: SvcType.svcHumiditySensor,
  name: 'Air quality',
  category: 7,
  devType: 'Fc',
  attributes: {
    1: { name: 'air quality index', start: '42', range: '0~500' },
    2: { name: 'PM2.5', start: '18', range: '0~999' },
    3: { name: 'PM10', start: '31', range: '0~999' },
    4: { name: 'sulphur dioxide', start: '6', range: '0~999' },
    5: { name: 'nitrogen dioxide', start: '22', range: '0~999' },
    6: { name: 'ozone', start: '48', range: '0~999' },
    7: { name: 'carbon monoxide', start: '1', range: '0~999' },
    8: { name: 'PM1.0', start: '11', range: '0~999' },
    9: { name: 'grade', start: '1', range: '1|2|3|4|5|6' },
  },
  commands: {},
  ticks: {
    every: 150,
    step: (service) => {
      drift(service, '1', 42, 12)
      drift(service, '2', 18, 5)
      // Must follow the drift of attribute 1, or the grade would belong to the previous reading.
      // Five limits give the grades 1 to 6.
      service.set({ 9: levelAbove([50, 100, 150, 200, 300], Number(service.get('1'))) })
    },
  },
}

/**
 * Gas sensor that also reports a grade for the air. Grade 1 is good air; each limit that the
 * reading exceeds adds one.
 */
function gasReading(
  svcId: string,
  name: string,
  devType: string,
  usual: number,
  limits: number[],
): ServiceType {
  // One grade more than there are limits: two limits give the range 1|2|3, which covers all
  // results of `levelAbove`.
  const grades = ['1', ...limits.map((_, index) => String(index + 2))]
  return {
    svcId,
    name,
    category: 7,
    devType,
    attributes: {
      1: { name: 'reading', start: String(usual), range: '0~5000' },
      2: { name: 'grade', start: '1', range: grades.join('|') },
    },
    commands: {},
    ticks: {
      every: 150,
      step: (service) => {
        drift(service, '1', usual, usual * 0.2)
        service.set({ 2: levelAbove(limits, Number(service.get('1'))) })
      },
    },
  }
}

export const gasReadings: ServiceType[] = [
  gasReading(SvcType.svcCO2Detector, 'Carbon dioxide', 'Fd', 720, [1500, 2500]),
  gasReading(SvcType.svcVOCDetector, 'Volatile compounds', 'Fe', 0.3, [0.6]),
  gasReading(SvcType.svcFormaldehydeDetector, 'Formaldehyde', 'Fj', 0.04, [0.1]),
  gasReading(SvcType.svcNH3Detector, 'Ammonia', 'Fh', 0.2, [1]),
  gasReading(SvcType.svcH2SDetector, 'Hydrogen sulphide', 'Fi', 0.1, [1]),
]
