/*
 * Defines a dimmable light and the helpers for its brightness commands, which keep the power in
 * attribute 1 in line with the brightness. Stored modes come from `lightModes`, which switches the
 * light on and then calls `fade` to bring attribute 2 to the mode's final level.
 */
import { SvcType } from '../../src/app/store/svcType'
import { asText, type Fields } from '../values'
import { builtInModes, lightModes } from './lightModes'
import { onOff, power } from './onOff'
import { type LiveService, type ServiceType } from './serviceType'

export const brighter = (attrId: string, step: number, most: number) => ({
  run: (_: unknown, service: LiveService) => {
    // Stays between 1 and `most`, so dimming never switches the light off: 5 with a step of -10
    // becomes 1, and 95 with a step of 10 becomes 100.
    const level = Math.min(most, Math.max(1, Number(service.get(attrId)) + step))
    service.set({ 1: '1', [attrId]: String(level) })
  },
})

/** Command that sets the brightness. 0 switches the light off, any other value switches it on. */
export const brightness = (attrId: string) => ({
  valueTo: attrId,
  run: (value: unknown, service: LiveService) => service.set({ 1: Number(value) > 0 ? '1' : '0' }),
})

/**
 * Runs a light effect. Only fades are simulated step by step. Breathing and flashing are too fast
 * to report, so only their final value is set.
 */
function fade({ type, time, sLight, eLight }: Fields, service: LiveService) {
  const end = asText(eLight) || '100'
  const fades = ['2', '3'].includes(asText(type)) && Number(time) > 0
  if (!fades) return service.set({ 2: end })
  if (asText(type) === '3') service.set({ 2: asText(sLight) || '0' })
  // Measured after the start level is set. `travel` takes the seconds for a change of 100, so the
  // time is scaled up: 60 to 30 in 3 s gives 3 * 100 / 30 = 10.
  const way = Math.abs(Number(end) - Number(service.get('2')))
  service.travel('2', Number(end), (Number(time) * 100) / way)
}

export const dimmer: ServiceType = {
  svcId: SvcType.svcDimmingBtn,
  name: 'Dimmable light',
  category: 3,
  devType: 'Da',
  purposes: [
    SvcType.svcSwitch,
    SvcType.svcColorLight,
    SvcType.svcWarmLight,
    SvcType.svcDimmingBinding,
  ],
  attributes: {
    1: power,
    2: { name: 'brightness in %', start: '60', range: '0~100' },
    6: {
      name: 'modes',
      start: builtInModes([
        { type: 3, time: 5, sLight: 0, eLight: 100 },
        { type: 3, time: 5, sLight: 100, eLight: 0 },
        { type: 4, time: 4, sLight: 10, eLight: 90 },
      ]),
    },
    7: { name: 'current mode', start: '' },
  },
  commands: {
    ...onOff,
    4: brightness('2'),
    5: { valueTo: '2' },
    ...lightModes({
      list: '6',
      current: '7',
      builtIn: 3,
      // Command 12 checks a mode's range with this before `fade` runs. Both take 100 if `eLight`
      // is missing.
      shows: ({ eLight }) => ({ 2: asText(eLight) || '100' }),
      moves: fade,
    }),
    14: brighter('2', 10, 100),
    15: brighter('2', -10, 100),
  },
  messageCodes: { '1=1': '010032', '1=0': '010042' },
}
