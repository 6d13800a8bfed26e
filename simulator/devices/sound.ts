import { list, record, text, type Fields } from '../values'
import { type Command, type LiveService, type ServiceType } from './serviceType'

const songs = [
  { key: '1', name: 'Morning Walk', artist: 'The Lindens', time: 214 },
  { key: '2', name: 'Paper Boats', artist: 'Ida Holm', time: 187 },
  { key: '3', name: 'Long Way Home', artist: 'Northern Light', time: 251 },
  { key: '4', name: 'Rain on Glass', artist: 'Ida Holm', time: 305 },
]
const playing = { name: 'plays', start: '0', range: '0|1' }

/** The song that follows; at the end of the list the first comes again. */
const beside = (index: number, step: number) => songs[(index + step + songs.length) % songs.length]

const current = (service: LiveService, attrId: string): Fields => {
  const value = service.read(attrId)
  return record(typeof value === 'string' ? JSON.parse(value || '{}') : value)
}

function clock(seconds: number): string {
  const parts = [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(Math.floor)
  return parts.map((part) => String(part).padStart(2, '0')).join(':')
}

const musicSong = (song = songs[0]) => ({ ...song, seek: 0 })

function skip(step: number): Command {
  return {
    run: (_, service) => {
      const index = songs.findIndex(({ key }) => key === text(current(service, '2').key))
      service.set({ 1: '1', 2: musicSong(beside(index, step)) })
    },
  }
}

export const musicPlayer: ServiceType = {
  svcId: '68',
  name: 'Background music',
  category: 10,
  devType: 'Ka',
  attributes: {
    1: playing,
    2: { name: 'song', start: musicSong() },
    3: { name: 'order', start: '0', range: '0|1|2' },
    4: { name: 'songs', start: songs },
    5: { name: 'volume', start: '6', range: '0~15' },
  },
  commands: {
    1: { sets: '1' },
    2: skip(1),
    3: skip(-1),
    4: { sets: '3' },
    5: { reports: ['4'] },
    6: {
      accepts: (value) => /^\d+$/.test(String(value)),
      run: (value, service) =>
        service.set({ 2: { ...current(service, '2'), seek: Number(value) } }),
    },
    7: { reports: ['1', '2'] },
    8: {
      accepts: (value) => songs.some(({ key }) => key === String(value).split(',')[0]),
      run: (value, service) => {
        const key = String(value).split(',')[0]
        service.set({ 1: '1', 2: musicSong(songs.find((song) => song.key === key)) })
      },
    },
    9: { reports: ['5'] },
    10: {
      accepts: (value) => /^\d{1,3}$/.test(String(value)) && Number(value) <= 100,
      run: (value, service) => service.set({ 5: String(Math.round((Number(value) / 100) * 15)) }),
    },
  },
  life: {
    every: 10,
    step: (service) => {
      if (service.get('1') !== '1') return
      const song = current(service, '2')
      const seek = Number(song.seek) + 10
      const index = songs.findIndex(({ key }) => key === text(song.key))
      const goesOn = seek < Number(song.time)
      service.set({ 2: goesOn ? { ...song, seek } : musicSong(beside(index, 1)) })
    },
  },
}

const panelSong = (song = songs[0]) => ({
  key: song?.key,
  name: song?.name,
  singerName: song?.artist,
  length: clock(song?.time ?? 0),
})

function skipOnPanel(step: number): Command {
  return {
    run: (_, service) => {
      const index = songs.findIndex(({ key }) => key === text(current(service, '6').key))
      service.set({ 1: '1', 6: JSON.stringify(panelSong(beside(index, step))) })
    },
  }
}

export const panelMusic: ServiceType = {
  svcId: '83',
  name: 'Panel music',
  category: 10,
  devType: 'Kb',
  attributes: {
    1: playing,
    2: { name: 'order', start: '1', range: '1|2|3' },
    3: {
      name: 'songs',
      start: JSON.stringify(songs.map(({ name, artist }) => ({ name, artist }))),
    },
    4: { name: 'volume', start: '7', range: '0~15' },
    5: { name: 'controlled by', start: '1', range: '0|1|2' },
    6: { name: 'song', start: JSON.stringify(panelSong()) },
  },
  commands: {
    1: { sets: '1' },
    2: { sets: '2' },
    3: { reports: ['3'] },
    4: {
      accepts: (value) =>
        Number(record(value).volumeSize) >= 0 && Number(record(value).volumeSize) <= 15,
      run: (value, service) => service.set({ 4: text(record(value).volumeSize) }),
    },
    5: { sets: '5' },
    6: { reports: ['1', '2', '6'] },
    7: {
      accepts: (value) => songs[Number(value)] !== undefined,
      run: (value, service) =>
        service.set({ 1: '1', 6: JSON.stringify(panelSong(songs[Number(value)])) }),
    },
    8: { reports: ['4'] },
    9: { makes: { 1: '0' } },
    10: skipOnPanel(1),
    11: skipOnPanel(-1),
    12: { accepts: (value) => /^\d+$/.test(String(value)), reports: ['6'] },
  },
}

const avScenes = '2,3,4,5,6,9'

export const avController: ServiceType = {
  svcId: '50',
  name: 'Home cinema',
  category: 10,
  devType: 'Kc',
  attributes: {
    1: { name: 'scenes', start: avScenes },
    2: { name: 'current scene', start: '2', range: avScenes.replaceAll(',', '|') },
  },
  commands: { 1: { sets: '2' }, 2: { reports: ['2'] }, 3: { reports: ['1'] } },
}

const window = { name: 'quiet from and to', start: '2200-0700' }

export const chime: ServiceType = {
  svcId: '32',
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
      run: (_, service) => service.set({ 2: String((Number(service.get('2')) % 5) + 1) }),
    },
    3: {
      run: (_, service) => service.set({ 3: String((Number(service.get('3')) % 3) + 1) }),
    },
    4: { sets: '1', status: 1, accepts: (value) => /^\d{4}-\d{4}$/.test(String(value)) },
    5: { reports: ['2'] },
  },
}

export const doorbellGateway: ServiceType = {
  svcId: '61',
  name: 'Doorbell gateway',
  category: 8,
  devType: 'Ke',
  attributes: {
    1: { name: 'light colour', start: '01', range: '01|02|03|04|05|07' },
    2: { name: 'light mode', start: '00', range: '00|01|02|03|04|05' },
    3: { name: 'sound', start: '1', range: '1~12' },
  },
  commands: {
    1: { sets: '3' },
    2: {
      accepts: (value) => /^0[1-57]#0[0-5]$/.test(String(value)),
      run: (value, service) => {
        const [colour, mode] = String(value).split('#')
        service.set({ 1: colour, 2: mode })
      },
    },
    3: { sets: '3' },
  },
}

const mostClocks = 10

export const alarmClock: ServiceType = {
  svcId: '62',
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
    1: { sets: '1', accepts: (value) => /^[01]1\d{6}$/.test(String(value)) },
    2: {
      refuses: (_, service) => (list(service.read('2')).length >= mostClocks ? 'full' : undefined),
      accepts: (value) => /^\d\d:\d\d$/.test(text(record(value).time)),
      run: (value, service) => {
        const clocks = list(service.read('2')).map(record)
        const id = String(Math.max(0, ...clocks.map((one) => Number(one.id))) + 1)
        service.set({ 2: [...clocks, { ...record(value), id }] })
      },
    },
    3: {
      accepts: (value) => text(record(value).id) !== '',
      run: (value, service) => {
        const changed = record(value)
        const clocks = list(service.read('2')).map(record)
        service.set({
          2: clocks.map((one) =>
            text(one.id) === text(changed.id) ? { ...one, ...changed } : one,
          ),
        })
      },
    },
    4: {
      run: (id, service) =>
        service.set({
          2: list(service.read('2')).filter((one) => text(record(one).id) !== text(id)),
        }),
    },
  },
}
