import { cachedSelector, store, type RootState } from '.'

test('computes again only when a field changes that the mapping has read', () => {
  const mapping = jest.fn(({ devStore, appState }: RootState) =>
    appState.mqttState ? Object.keys(devStore.sevmap) : [],
  )
  const select = cachedSelector(mapping)
  const state = store.getState()
  const withApp = (fields: object, from = state) => ({
    ...from,
    appState: { ...from.appState, ...fields },
  })

  const first = select(state)
  expect(select(withApp({ curLanguage: 'ko' }))).toBe(first)
  // While the link is down, the selector doesn't read `sevmap`, so a new `sevmap` doesn't change
  // its result.
  expect(select({ ...state, devStore: { ...state.devStore, sevmap: {} } })).toBe(first)
  expect(mapping).toHaveBeenCalledTimes(1)

  const up = withApp({ mqttState: true })
  select(up)
  const sevmap = { A_1: {} } as never
  expect(select({ ...up, devStore: { ...up.devStore, sevmap } })).toEqual(['A_1'])
  expect(mapping).toHaveBeenCalledTimes(3)
})
