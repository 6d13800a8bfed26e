import { confirm, alert } from './ask'
import { askText } from './askText'
import { ZMTextDebugDialog } from './debugLog'
import { ZMDialog } from './dialog'
import { closeAll, closeModals } from './layer'
import { ZMCommonLoading } from './loading'
import { Toast } from './toast'
import { ZMTopDialog } from './topDialog'
import { ZMTopTipView } from './topTip'

export type { DialogProps, TopDialogProps, TopTipProps } from './dialogProps'
export { addOverlay, OverlayHost } from './layer'
export { Portal } from './portal'

/**
 * Overlays that any code can open, even outside React components. They are getters, so that each
 * module is loaded on first use (inline requires).
 */
export const UI = {
  get Toast() {
    return Toast
  },
  get Dialog() {
    return ZMDialog
  },
  get TopDialog() {
    return ZMTopDialog
  },
  get TopTipView() {
    return ZMTopTipView
  },
  get Loading() {
    return ZMCommonLoading
  },
  get alert() {
    return alert
  },
  get confirm() {
    return confirm
  },
  get askText() {
    return askText
  },
  get closeAll() {
    return closeAll
  },
  get closeModals() {
    return closeModals
  },
  get DebugLog() {
    return ZMTextDebugDialog
  },
}
