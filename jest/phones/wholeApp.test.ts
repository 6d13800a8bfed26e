/*
 * Plays one user's way through the whole app against a simulated home: signing in, changing the
 * floor, opening the tabs and switching a lamp. Lookups are passed as functions, so that each
 * retry searches the screen as it is by then. The switching is checked on both sides, in the
 * simulator's journal and on the screen.
 */
import { fireEvent, screen, within } from '@testing-library/react-native'

import { type TestHome } from '../../simulator/testing/inspect'
import { tabs } from '@/app/navigation/routeNames'
import { type AttrReport } from '@/platform/bridge'

import { eventually, loadScreens, press, startApp, stopApp } from './app'
import { inspect, withSimulator } from './simulator'

// If jest's cache is empty, the whole app is compiled during the test. The steps have shorter
// timeouts of their own.
jest.setTimeout(3_600_000)

withSimulator()
afterEach(stopApp)

/**
 * The two lamps of 卧室 are created in the opposite order to the one that the device list must show.
 */
const devices = [
  { svcId: '1', name: 'Lâmpada', room: 'Küche', floor: 'Térreo' },
  { svcId: '1', name: '台灯', room: '卧室', floor: '二楼' },
  { svcId: '1', name: '壁灯', room: '卧室', floor: '二楼' },
]

/**
 * Searches must name their page: `Login` and `PhoneLogin`, for example, both have a button "Sign
 * in".
 */
const page = (route: string) => within(screen.getByTestId(route))
const button = (route: string, name: string | RegExp) => () =>
  page(route).getByRole('button', { name })
const tab = (name: string) => () => screen.getByTestId(`tab_${name}`)

async function signIn({ account, password }: TestHome) {
  await press(button('Login', 'Sign in'))
  const form = await eventually(() => page('PhoneLogin'))
  fireEvent.changeText(form.getByPlaceholderText('Enter phone number or email'), account)
  fireEvent.changeText(form.getByPlaceholderText('Passcode'), password)
  await press(() => form.getByRole('checkbox'))
  await press(button('PhoneLogin', 'Sign in'))
}

/** Names of the lamps that are switched on. */
async function turnedOn({ gwId, services }: TestHome) {
  const events = await inspect<{ values: Partial<AttrReport> }[]>(
    'GET',
    `journal?gwId=${gwId}&kind=event`,
  )
  // A lamp is listed once for each matching report, so a second report of the same lamp would make
  // the comparison in the test fail.
  return events
    .filter(({ values }) =>
      values.attrsInfo?.some(
        ({ svcId, attrId, attrValue }) => svcId === '1' && attrId === '1' && attrValue === '1',
      ),
    )
    .map(({ values }) => services.find(({ devId }) => devId === values.devId)?.name)
}

test('the app signs in, shows its rooms and tabs, and switches a lamp', async () => {
  const home = await inspect<TestHome>('POST', 'homes', { devices, tasks: 1 })
  await inspect('POST', 'terse', { seed: 7 })
  await startApp()
  await eventually(() => page('Login'))
  loadScreens(...tabs, 'DevCtlModal')
  await signIn(home)

  await eventually(() => page('HomeView').getByRole('heading', { name: 'Küche' }))
  await press(() => page('HomeView').getByRole('tab', { name: '二楼' }))
  await eventually(() => page('HomeView').getByRole('heading', { name: '卧室' }))

  await press(tab('smart'))
  await eventually(() => page('Smart_Main').getByText('Scene 1'))
  await press(tab('mine'))
  await eventually(() => page('Mine').getByText('Olivia'))

  await press(tab('device'))
  await eventually(() => {
    const rows = page('Device_Main').getAllByRole('button', { name: /Lâmpada|灯/ })
    // Sorted by pinyin: "bideng" before "taideng". By code point it would be the other way round.
    expect(rows.map(({ props }) => props.accessibilityLabel)).toEqual(['Lâmpada', '壁灯', '台灯'])
  })

  await press(button('Device_Main', '台灯'))
  // The state is part of the search: `power(false)` finds the switch only while it is off, so the
  // press can't turn off a lamp that is already on.
  const power = (checked: boolean) => () =>
    page('DevCtlModal').getByRole('switch', { name: '台灯', checked })
  await press(power(false))
  await eventually(async () => expect(await turnedOn(home)).toEqual(['台灯']))
  await eventually(power(true))

  await press(button('DevCtlModal', 'Close'))
  await press(tab('home'))
  // The count covers the two lamps of 卧室, of which only 台灯 is on. Lâmpada, on the other floor,
  // isn't included.
  await eventually(button('HomeView', /^Lights\(1\/2\), Partial On/))
})
