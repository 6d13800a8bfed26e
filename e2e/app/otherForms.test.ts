/*
 * The journeys of the main areas, with a cloud and a gateway that say the same in other forms, and on phones
 * where pages slide in and sheets come up: nobody may notice.
 */
process.env.TERSE = '1'
process.env.MOVES = '1'

describe('home', () => void require('../home/home.test'))
describe('tiles', () => void require('../home/tiles.test'))
describe('device settings', () => void require('../device/settings.test'))
describe('tasks', () => void require('../smart/actions.test'))
describe('rooms', () => void require('../house/rooms.test'))
describe('messages', () => void require('../message/messages.test'))
