/*
 * Checks the generated HTML by pattern, so that a lost or doubled device or a missing text fails
 * the test.
 */
import { guidePage, supportedDevicesPage } from './pages'

test('help pages name every device once and leave no text out', () => {
  const names = [...supportedDevicesPage().matchAll(/<td>\d+<\/td><td>(.+?)<\/td>/g)]
  expect(names).toHaveLength(163)
  expect(new Set(names.map(([, name]) => name)).size).toBe(163)
  for (const page of [guidePage('find'), guidePage('monitor')]) {
    // One row of headings and four kinds.
    expect(page.match(/<tr>/g)).toHaveLength(5)
    expect(page).not.toContain('undefined')
  }
})
