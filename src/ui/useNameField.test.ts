/*
 * Drives the name field's hook without a text field: `write` types and then blurs, while
 * `rerender` with another `name` plays the part of a report from outside. `save` is a mock whose
 * result decides whether a name is accepted.
 */
import { act, renderHook } from '@testing-library/react-native'

import { UI } from './overlays'
import { useNameField } from './useNameField'

function render(save = jest.fn(async (_name: string) => true), keepsRefused = false) {
  const hook = renderHook(({ name }: { name: string }) => useNameField(name, save, keepsRefused), {
    initialProps: { name: 'Hall' },
  })
  const field = () => hook.result.current
  return {
    ...hook,
    save,
    value: () => field().value,
    async write(text: string) {
      act(() => field().onChangeText(text))
      // The async `act` lets the promise of `save` settle, so a rejection is already handled when
      // `write` resolves.
      await act(async () => field().onBlur())
    },
  }
}

test('a new name is shown as soon as the field loses its focus, before it is reported', async () => {
  const { write, value, save, rerender } = render()
  await write('  Attic ')
  expect(value()).toBe('Attic')
  await write('Cellar')
  // The report of "Attic" comes after "Cellar" was entered, so it must not replace the newer name.
  rerender({ name: 'Attic' })
  expect(value()).toBe('Cellar')
  rerender({ name: 'Cellar' })
  expect(save.mock.calls).toEqual([['Attic'], ['Cellar']])
})

// The number is how often `save` is called: "Hall " is trimmed to the shown "Hall", so nothing is
// sent.
test.each([
  ['spaces only', '  ', 0],
  ['the same name', 'Hall ', 0],
  ['a rejected name', 'Attic', 1],
])('the old name comes back after %s', async (_, text, times) => {
  // The rows spy on the same `UI`, so the calls of an earlier row have to be cleared.
  const toast = jest.spyOn(UI, 'Toast').mockReset()
  const { write, value, save } = render(jest.fn(async (_name: string) => false))
  await write(text)
  expect(value()).toBe('Hall')
  expect(save).toHaveBeenCalledTimes(times)
  expect(toast).toHaveBeenCalledTimes(text.trim() ? 0 : 1)
})

test('a rejected name stays for correction until the name is changed elsewhere', async () => {
  const { write, value, rerender } = render(
    jest.fn(async (_name: string) => false),
    true,
  )
  await write('Attic')
  expect(value()).toBe('Attic')
  // The rejected text is tied to the name "Hall" and is dropped once the name differs.
  rerender({ name: 'Cellar' })
  expect(value()).toBe('Cellar')
})

test('the typed name is saved when the page closes', async () => {
  const { result, unmount, save } = render()
  act(() => result.current.onChangeText('Attic'))
  // There was no blur, so the save can come only from the hook's cleanup.
  unmount()
  expect(save).toHaveBeenCalledWith('Attic')
})
