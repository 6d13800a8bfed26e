import { NavigationService } from '@/app/navigation'
import { useService } from '@/app/store'
import { SvcType } from '@/app/store/svcType'

import { type ControlViewProps } from '../panelProps'
import { KeypadPanel } from '../ir/keypadPanel'

/**
 * Keypad of a relay translator: a device that switches relay contacts when a key is pressed in the
 * app.
 */
export function OutputEndpointView(props: ControlViewProps) {
  const { devId, epNum } = props
  const record = useService(devId, epNum)
  const has = (...attributes: number[]) =>
    attributes.every((id) => record?.[`attrId${id}Range`] !== undefined)
  return (
    <KeypadPanel
      {...props}
      onAdd={() =>
        NavigationService.navigate('Translate_create_edit', {
          devId,
          epNum,
          svcId: SvcType.svcOutputEndpoint,
          editType: 'create',
          translateOne: has(1, 2),
          translateTwo: has(3, 4),
        })
      }
    />
  )
}

/**
 * Keypad of a serial translator: a device that sends data over a serial line when a key is pressed
 * in the app.
 */
export const SerialTranslatorView = (props: ControlViewProps) => (
  <KeypadPanel
    {...props}
    onAdd={() =>
      NavigationService.navigate('Translate_USB_create_edit', {
        devId: props.devId,
        epNum: props.epNum,
        svcId: SvcType.svcSerialTranslator,
        editType: 'create',
      })
    }
  />
)
