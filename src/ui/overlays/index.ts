import { confirm, tell } from './ask'
import { ZMTextDebugDialog } from './debugLog'
import { ZMDialog } from './dialog'
import { closeAll } from './layer'
import { ZMCommonLoading } from './loading'
import { Toast } from './toast'
import { ZMTopDialog } from './topDialog'
import { ZMTopTipView } from './topTip'

export type { DialogProps, TopDialogProps, TopTipProps } from './dialogProps'
export { addOverlay, OverlayHost } from './layer'
export { Portal } from './portal'

/** What shows above the screens, for any code. */
export const UI = {
  Toast,
  Dialog: ZMDialog,
  TopDialog: ZMTopDialog,
  TopTipView: ZMTopTipView,
  Loading: ZMCommonLoading,
  tell,
  confirm,
  closeAll,
  DebugLog: ZMTextDebugDialog,
}
