/*
 * Checks `findPicture` against the real registry, covering both found pictures and the cases that
 * must give `undefined`.
 */
import { findPicture, ImageRegistry } from '.'

// The getters run while this table is built, before the tests start. `toEqual` compares content,
// so two reads may return separate objects.
test.each([
  ['a listed name', findPicture('customize', '4'), ImageRegistry.customize['4']],
  ['a shared picture', findPicture('customize', '29'), ImageRegistry.customize['4']],
  ['an unknown name', findPicture('weather', '12'), undefined],
  ['a name that every object has', findPicture('customize', 'constructor'), undefined],
  ['an empty group', findPicture('tabbar', 'home'), undefined],
])('finds %s', (_, found, expected) => expect(found).toEqual(expected))
