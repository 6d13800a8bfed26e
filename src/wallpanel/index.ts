export { sendInitialLayout } from './firstLayout'
export { PanelIntroduction } from './introduction'
