import { fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'

import { memoRow } from './memoRow'

test('selecting a row re-renders only that row, and each row calls the latest handler', () => {
  const rendered = jest.fn()
  const Line = memoRow(function Line(props: {
    item: { name: string }
    isChosen: boolean
    onPress(): void
  }) {
    rendered(props.item.name)
    return <Text onPress={props.onPress}>{`${props.item.name} ${props.isChosen}`}</Text>
  })
  function List() {
    const [chosen, choose] = useState<string[]>([])
    return ['one', 'two', 'three'].map((name) => (
      <Line
        key={name}
        item={{ name }}
        isChosen={chosen.includes(name)}
        onPress={() => choose([...chosen, name])}
      />
    ))
  }
  render(<List />)
  rendered.mockClear()
  fireEvent.press(screen.getByText('one false'))
  expect(rendered.mock.calls).toEqual([['one']])
  fireEvent.press(screen.getByText('three false'))
  // Both pressed rows are selected: the second press called the latest handler, which knows the
  // first selection.
  for (const text of ['one true', 'two false', 'three true']) screen.getByText(text)
})
