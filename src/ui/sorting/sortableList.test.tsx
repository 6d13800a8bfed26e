import { render, screen } from '@testing-library/react-native'

import { Frame } from '../frame'
import { Text } from '../text'

import { SortableList } from './sortableList'
import { SortableScrollView } from './sortableScrollView'

// The library's mock for tests has no frame callbacks.
jest.mock('./useDragScroll', () => ({
  useDragScroll: () => ({
    page: { offset: { value: 0 }, finger: { value: -1 }, ends: { value: { top: 0, bottom: 0 } } },
    scroller: {},
  }),
}))

test('of a long list only what is near is drawn, and all of a short one', () => {
  const draw = (count: number) =>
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
  draw(2000)
  screen.getByText('entry 0')
  expect(screen.getAllByText(/^entry/).length).toBeLessThan(70)
  draw(10)
  expect(screen.getAllByText(/^entry/)).toHaveLength(10)
})
