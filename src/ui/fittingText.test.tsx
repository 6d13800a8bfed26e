import { render, screen } from '@testing-library/react-native'

import { FittingText } from './fittingText'
import { Type } from './sizes'

const {
  create,
} = require('react-native/Libraries/ReactNative/ReactFabricPublicInstance/ReactNativeAttributePayload')
const viewConfigs = require('react-native/Libraries/Renderer/shims/ReactNativeViewConfigRegistry')

test('the minimum font size is passed to the native text', () => {
  render(<FittingText style={Type.row}>Lamp</FittingText>)
  const sent = create(screen.getByText('Lamp').props, viewConfigs.get('RCTText').validAttributes)
  expect(sent).toMatchObject({ adjustsFontSizeToFit: true, minimumFontSize: Type.tiny.fontSize })
})
