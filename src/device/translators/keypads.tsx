import { NavigationService } from '@/app/navigation'
import { useService } from '@/app/store'

import { type ControlViewProps } from '../panelProps'
import { KeypadPanel } from '../ir/keypadPanel'

/** The keys of a translator that switches contacts. */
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
          svcId: '54',
          editType: 'create',
          translateOne: has(1, 2),
          translateTwo: has(3, 4),
        })
      }
    />
  )
}

/** The keys of a translator that talks over a serial line. */
export const SerialTranslatorView = (props: ControlViewProps) => (
  <KeypadPanel
    {...props}
    onAdd={() =>
      NavigationService.navigate('Translate_USB_create_edit', {
        devId: props.devId,
        epNum: props.epNum,
        svcId: '56',
        editType: 'create',
      })
    }
  />
)
