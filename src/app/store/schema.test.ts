/*
 * Dispatches malformed gateway data to the real store and checks what its reducers keep.
 * Validation works by entry inside a list or map, and by field when the whole value is unusable.
 */
import { store } from '.'

const { dispatch } = store
const lists = () => store.getState().devStore

test('drops invalid entries of a list, and ignores an invalid list', () => {
  const [scene, room] = [
    { sceneId: 3, name: 'Film night' },
    { zoneId: '1', num: '2' },
  ]
  // An object isn't a usable name, so it becomes '' while the scene itself is kept.
  const nameless = { sceneId: 4, name: '' }
  dispatch({
    type: 'REQ_SCENELIST',
    sceneList: [null, scene, 5, {}, { ...nameless, name: {} }] as never,
  })
  dispatch({ type: 'REQ_ROOMLIST', roomlist: [null, room] as never })
  // Neither value is a list, so the field is dropped from the update and the lists stored before
  // remain.
  for (const unexpected of [5, { 0: scene }]) {
    dispatch({ type: 'REQ_SCENELIST', sceneList: unexpected as never })
    dispatch({ type: 'REQ_ROOMLIST', roomlist: unexpected as never })
  }
  expect(lists()).toMatchObject({ scenelist: [scene, nameless], roomlist: [room] })

  // Some gateways send this for an empty list.
  dispatch({ type: 'REQ_ROOMLIST', roomlist: '' as never })
  expect(lists().roomlist).toEqual([])
})

test('drops invalid tiles, and invalid devices of the others', () => {
  const [tile, svc] = [
    { tile: 1, svcs: [] as object[] },
    { devId: 'A', ep: 1 },
  ]
  // The last tile is dropped for its missing `tile` id, not for its empty `svcs`.
  const whole = { zoneId: '1', tiles: [{ ...tile, svcs: [svc, null, {}] }, null, { svcs: [] }] }
  dispatch({ type: 'SAVE_TILE_INFO', info: { 1: whole, 2: null, 3: { tiles: [] } } as never })
  expect(lists().tileInfo).toEqual({ 1: { zoneId: '1', tiles: [{ ...tile, svcs: [svc] }] } })
})
