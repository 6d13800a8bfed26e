import { type ReactNode, type RefObject } from 'react'

import { lan_str } from '@/i18n'

import { HeaderButton } from '../headerButton'
import { ImageRegistry } from '../pictures'
import { SheetHeader, TitledModalBox, type ModalControl } from '../sheets'

import { useSettled } from './settled'

interface PickerSheetProps {
  ref: RefObject<ModalControl | null>
  title: string
  /** Runs with what the wheels show. The sheet stays open when this gives false. */
  onConfirm(): boolean | void
  cancelable?: boolean
  /** Stands in place of the cross. */
  start?: ReactNode
  children: ReactNode
}

/** A sheet in which something is chosen and then confirmed or given up. */
export function PickerSheet({ ref, title, onConfirm, start, children, ...rest }: PickerSheetProps) {
  const close = () => ref.current?.close()
  const confirm = useSettled(() => {
    if (onConfirm() !== false) close()
  })
  const { smart_modal_cancel_icon, smart_modal_select_icon } = ImageRegistry.smart
  const cross = (
    <HeaderButton label={lan_str('app_cancel')} picture={smart_modal_cancel_icon} onPress={close} />
  )
  return (
    <TitledModalBox
      {...rest}
      ref={ref}
      titleStr={title}
      onEscape={close}
      titleElement={
        <SheetHeader
          title={title}
          start={start ?? cross}
          end={
            <HeaderButton
              label={lan_str('app_determine')}
              picture={smart_modal_select_icon}
              onPress={confirm}
            />
          }
        />
      }
    >
      {children}
    </TitledModalBox>
  )
}
