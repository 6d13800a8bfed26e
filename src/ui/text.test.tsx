import { fireEvent, render, screen } from '@testing-library/react-native'

import { TextInput, type TextInputProps } from './text'

test.each<[props: TextInputProps, typed: string, read: string]>([
  [{ inputMode: 'numeric' }, '٠١٢٣٤٥٦٧٨٩', '0123456789'],
  [{ keyboardType: 'number-pad' }, '۰۱۲۳۴۵۶۷۸۹', '0123456789'],
  [{ keyboardType: 'decimal-pad' }, '１９２.１６８.０.２', '192.168.0.2'],
  [{ keyboardType: 'numbers-and-punctuation' }, '١٠.0.۰.１', '10.0.0.1'],
  [{}, 'غرفة ٢', 'غرفة ٢'],
])('a field with %j reads "%s" as "%s"', (props, typed, read) => {
  const onChangeText = jest.fn()
  render(<TextInput {...props} testID="field" onChangeText={onChangeText} />)
  fireEvent.changeText(screen.getByTestId('field'), typed)
  expect(onChangeText).toHaveBeenCalledWith(read)
})
