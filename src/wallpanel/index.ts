export { layOut } from './firstLayout'
export { PanelIntroduction } from './introduction'
