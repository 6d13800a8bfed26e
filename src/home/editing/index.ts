export { AddTileModal, type AddTileModalProps } from './addTile/addTileModal'
