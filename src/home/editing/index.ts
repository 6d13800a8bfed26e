export { AddTileModal, type AddTileModalProps } from '../../device/control/addTile/addTileModal'
