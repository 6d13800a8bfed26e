/*
 * Checks that the number of rendered entries is limited in a long list, with the list and its
 * scroll view used together and only the drag scrolling mocked.
 */
import { render, screen } from '@testing-library/react-native'

import { Frame } from '../frame'
import { Text } from '../text'

import { SortableList } from './sortableList'
import { SortableScrollView } from './sortableScrollView'

// The mock of Reanimated lacks the frame callbacks that `useDragScroll` needs.
jest.mock('./useDragScroll', () => ({
  // A page at rest: offset 0 is its top, and a negative finger means that nothing is dragged.
  useDragScroll: () => ({
    page: { offset: { value: 0 }, finger: { value: -1 }, ends: { value: { top: 0, bottom: 0 } } },
    scroller: {},
  }),
}))

test('a long list renders only the entries near the visible part, a short one all of them', () => {
  const renderList = (count: number) =>
    render(
      <Frame>
        <SortableScrollView>
          <SortableList
            ids={Array.from({ length: count }, (_, index) => `${index}`)}
            height={68}
            renderItem={(id) => <Text>{`entry ${id}`}</Text>}
            onOrder={() => undefined}
          />
        </SortableScrollView>
      </Frame>,
    )
  renderList(2000)
  screen.getByText('entry 0')
  // `getAllByText` throws if nothing matches, so a list without entries fails too.
  expect(screen.getAllByText(/^entry/).length).toBeLessThan(70)
  renderList(10)
  expect(screen.getAllByText(/^entry/)).toHaveLength(10)
})
