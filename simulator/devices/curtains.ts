/*
 * Describes three window motors as data: attributes, commands and the message codes of their
 * orders. For two of them `travels` builds commands 1 to 4, which record the order and the goal
 * and then let attribute 2 move to that goal over time. The third has no position, so its commands
 * only record values.
 */
import { SvcType } from '../../src/app/store/svcType'
import { type Command, type LiveService, type ServiceType } from './serviceType'

/** Attribute 1 holds the latest command: 1 open, 2 close, 3 stop. */
const order = { name: 'last order', start: '2', range: '1|2|3' }
const position = { name: 'open in %', start: '0', range: '0~100' }
const reversed = { name: 'reversed', start: '0', range: '0|1' }
/**
 * Each key is an attribute and its value. Opening and closing have the same code, so the code
 * alone can't tell them apart.
 */
const tells = { '1=1': '010062', '1=2': '010062', '1=3': '010052' }
/** Target position in %. Needed only for the text of the message about the movement. */
const goal = { name: 'goes to, in %', start: '', hidden: true }

/**
 * Commands of a curtain motor. `duration` is the id of the attribute with the time (ms) for opening
 * the curtain completely.
 */
function travels(duration: string): Record<string, Command> {
  const go = (target: number, asked: string) => (_: unknown, service: LiveService) => {
    service.set({ 1: asked, goal: String(target) })
    // The attribute is in ms, but `travel` takes the seconds for the whole way from 0 to 100: 8000
    // becomes 8, and half the way takes 4 s.
    service.travel('2', target, Number(service.get(duration)) / 1000)
  }
  return {
    1: { run: go(100, '1') },
    2: { run: go(0, '2') },
    3: {
      run: (_, service) => {
        // Stops first, so that the position read below is the final one. `goal` keeps the target
        // of the interrupted movement.
        service.stop('2')
        service.set({ 1: '3', 2: service.get('2') })
      },
    },
    4: {
      status: 1,
      accepts: (value) => /^\d{1,3}$/.test(String(value)) && Number(value) <= 100,
      // The current position decides the direction: at 60, a value of 30 counts as closing (2),
      // while 80 or 60 itself counts as opening (1).
      run: (value, service) =>
        go(Number(value), Number(value) < Number(service.get('2')) ? '2' : '1')(value, service),
    },
  }
}

export const curtain: ServiceType = {
  svcId: SvcType.svcCurtainMotor,
  name: 'Curtain',
  category: 5,
  devType: 'Ca',
  attributes: {
    1: order,
    2: position,
    3: reversed,
    4: { name: 'starts when pulled', start: '0', range: '0|1' },
    5: { name: 'full travel in ms', start: '8000', range: '1000~600000' },
    goal,
  },
  commands: { ...travels('5'), 9: { valueTo: '3' }, 10: { valueTo: '4' } },
  messageCodes: tells,
}

/** Forwards commands to an older motor, and doesn't know the position of the curtain. */
export const curtainController: ServiceType = {
  svcId: SvcType.svcCurtainController,
  name: 'Curtain controller',
  category: 5,
  devType: 'Cb',
  attributes: { 1: order, 3: reversed, goal },
  commands: {
    1: { assigns: { 1: '1', goal: '100' } },
    2: { assigns: { 1: '2', goal: '0' } },
    3: { assigns: { 1: '3' } },
    7: { valueTo: '3' },
  },
  messageCodes: tells,
}

/**
 * Attribute 5 is a limit here, so `travels` gets the id 8 for the travel time.
 */
export const blindMotor: ServiceType = {
  svcId: SvcType.svcCurtainMotorDevice,
  name: 'Roller blind',
  category: 5,
  devType: 'Cc',
  attributes: {
    1: order,
    2: position,
    3: reversed,
    4: { name: 'upper limit set', start: '1', range: '0|1' },
    5: { name: 'lower limit set', start: '1', range: '0|1' },
    6: { name: 'speed', start: '6', range: '1~10' },
    7: { name: 'starts slowly', start: '1', range: '0|1' },
    8: { name: 'full travel in ms', start: '12000', range: '1000~600000' },
    goal,
  },
  commands: {
    ...travels('8'),
    5: { assigns: { 4: '1' } },
    6: { assigns: { 5: '1' } },
    7: { assigns: { 4: '0', 5: '0' } },
    8: { valueTo: '6' },
    9: { valueTo: '7' },
    12: { valueTo: '3' },
  },
  messageCodes: tells,
}
