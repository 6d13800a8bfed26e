export { CustomPurposeModal } from './customPurposeModal'
export { purposeName } from './purposes'
export { SwitchPurposeModal, type PurposeControl } from './switchPurposeModal'
