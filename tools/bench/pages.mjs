/**
 * Steps of the benchmark, one for each page whose content grows with the home: how to open the
 * page, and what is visible once it has loaded.
 */

const button = (page, name) => page.getByRole('button', { name }).last()
/**
 * The exact name keeps longer labels that contain the word from matching. A click fails if several
 * tabs still match.
 */
const tab = (page, name) => page.getByRole('tab', { name, exact: true })
const menu = (page, name) => page.getByRole('menuitem', { name, exact: true })
const leave = (page) => page.goBack()

/**
 * The pointer must be over the list for the wheel to move it. The 15 turns of 200 pixels add up to
 * 3000 pixels, with at least 450 ms of pauses. Each wheel event restarts the timer in the page, so
 * the time noted counts from the last turn, while the longest block covers the whole scroll.
 */
async function scroll(page, testId) {
  await page.getByTestId(testId).last().hover()
  for (let turn = 0; turn < 15; turn++) {
    await page.mouse.wheel(0, 200)
    await page.waitForTimeout(30)
  }
}

/**
 * On the first of a month, yesterday lies in the month before, so the calendar has to turn back
 * first. The label needs a two-digit day: 5 becomes "05".
 */
async function chooseYesterday(page) {
  const date = new Date(Date.now() - 86_400_000)
  if (date.getMonth() !== new Date().getMonth()) await button(page, 'Last month').click()
  const month = date.toLocaleString('en', { month: 'short' })
  const day = String(date.getDate()).padStart(2, '0')
  await button(page, `${month} ${day} ${date.getFullYear()}`).click()
}

/**
 * Selectors are CSS text, because the page itself looks them up with `querySelectorAll`. A label
 * is matched by its start, so "Scene 2" also finds "Scene 20".
 */
const labelled = (start, role = 'button') => `[role="${role}"][aria-label^="${start}"]`
const within = (testId, selector) => `[data-testid="${testId}"] ${selector}`

/**
 * Each step starts on the screen where the one before it ended, so moving or removing one can
 * break those after it. Steps without `what` only lead to the next screen: they run, but their
 * times aren't noted. Without `seen`, no element is awaited.
 */
export const steps = [
  {
    what: 'home: another floor',
    act: (page) => tab(page, 'Upper floor').click(),
    seen: ({ upper }) => `[role="group"][aria-label="${upper}"]`,
  },
  {
    what: 'home: room management',
    act: (page) => button(page, 'Edit').click(),
    // The space after "Edit" rules out the plain "Edit" button that was just pressed.
    seen: () => within('House_Main', labelled('Edit ')),
  },
  { act: leave },
  {
    what: 'message centre',
    act: (page) => button(page, /detected|Power|Message center/).click(),
    seen: () => within('MessageView', '[aria-label^="Delete "]'),
  },
  { what: 'message centre: scrolled', act: (page) => scroll(page, 'MessageView') },
  { what: 'message centre: left', act: leave, seen: () => within('HomeView', '[role="tab"]') },
  {
    what: 'devices',
    act: (page) => tab(page, 'Device').click(),
    seen: () => labelled('Device 1'),
  },
  { what: 'devices: scrolled', act: (page) => scroll(page, 'Device_Main') },
  {
    what: 'devices: filter',
    act: (page) => button(page, 'Filter').click(),
    seen: () => '[role="dialog"] [role="checkbox"]',
  },
  {
    what: 'devices: a category chosen',
    act: (page) => page.getByRole('dialog').getByRole('checkbox', { name: 'Switch' }).click(),
    seen: () => '[role="dialog"] [aria-checked="true"]',
  },
  { act: (page) => button(page, 'Clear').click() },
  { act: (page) => page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click() },
  {
    what: 'devices: panel of one',
    // The pattern is anchored because the plain text "Device 1" would also match "Device 10", and
    // the last match gets the click.
    act: (page) => button(page, /^Device 1$/).click(),
    seen: () => '[data-testid="DevCtlModal"] [role="button"]',
  },
  { act: leave },
  {
    what: 'devices: search',
    act: (page) => button(page, 'Search').click(),
    seen: () => '[data-testid="Device_Search"] input',
  },
  {
    what: 'devices: first letter typed',
    act: (page) => page.getByTestId('Device_Search').locator('input').press('d'),
    seen: () => within('Device_Search', labelled('Device')),
  },
  { act: (page) => page.getByTestId('Device_Search').locator('input').fill('Camera') },
  { act: (page) => button(page, /^Camera$/).click() },
  { act: (page) => button(page, 'Playback, View').click() },
  { act: (page) => button(page, /^\w{3} \d\d \d{4}$/).click() },
  {
    what: 'a day with 200 recordings',
    act: chooseYesterday,
    seen: () => within('LC_HistoryRecord', labelled('23:')),
  },
  { what: 'recordings: scrolled', act: (page) => scroll(page, 'LC_HistoryRecord') },
  { act: leave },
  { act: leave },
  { act: leave },
  { what: 'scenes', act: (page) => tab(page, 'Auto').click(), seen: () => labelled('Scene 2') },
  { what: 'timers', act: (page) => tab(page, 'Timer').click(), seen: () => labelled('Timer 1') },
  { what: 'timers: scrolled', act: (page) => scroll(page, 'Smart_Main') },
  {
    what: 'routines',
    act: (page) => tab(page, 'Routine').click(),
    seen: () => labelled('Routine 1'),
  },
  {
    what: 'scenes again',
    act: (page) => tab(page, 'Scene').click(),
    seen: () => labelled('Scene 2'),
  },
  {
    // Holding the button for 700 ms makes a long press, which opens the menu that the next step
    // uses. The exact name rules out "Scene 10".
    act: (page) =>
      page.getByRole('button', { name: 'Scene 1', exact: true }).last().click({ delay: 700 }),
  },
  {
    what: 'scenes: put in order',
    act: (page) => menu(page, 'Sort scenes').click(),
    seen: () => within('Smart_SceneSort', '[data-order]'),
  },
  { act: leave },
  {
    act: (page) =>
      page.getByRole('button', { name: 'Scene 1', exact: true }).last().click({ delay: 700 }),
  },
  {
    what: 'a scene with 200 actions',
    act: (page) => menu(page, 'Edit scene').click(),
    seen: () => within('Smart_SceneEdit', labelled('Delete ')),
  },
  { act: (page) => button(page, 'Add device').click() },
  {
    what: 'device picker',
    act: (page) => menu(page, 'Add device').click(),
    seen: () => within('Smart_SceneAddTask', '[role="checkbox"]'),
  },
  {
    what: 'device picker: one ticked',
    act: (page) => page.getByTestId('Smart_SceneAddTask').getByRole('checkbox').nth(2).click(),
    seen: () => within('Smart_SceneAddTask', '[aria-checked="true"]'),
  },
  {
    what: 'device picker: all ticked',
    act: (page) => page.getByRole('checkbox', { name: 'Select all' }).click(),
    // One box is still ticked from the step before, so the label "Select all" is needed to tell
    // that this click took effect.
    seen: () => within('Smart_SceneAddTask', '[aria-checked="true"][aria-label="Select all"]'),
  },
]
