import { combineReducers, configureStore, createListenerMiddleware } from '@reduxjs/toolkit'

import { type Action } from './actionTypes'
import { appState } from './appState'
import { devStore } from './devStore'
import { gwStore } from './gwStore'
import { createWriter, restore, type PersistedState } from './persistence'
import { type RootState } from './types'
import { userStore } from './userStore'
import { startWorkers } from './workers'

const RESTORED = '@@restored'

const slices = combineReducers({ userStore, devStore, gwStore, appState })

type Restored = { type: typeof RESTORED; state?: PersistedState }

function reducer(state: RootState | undefined, action: Action | Restored): RootState {
  if (action.type === RESTORED && state) return { ...state, ...action.state }
  return slices(state, action as Action)
}

const workers = createListenerMiddleware()

/** The app's Redux store, for state that several screens share. */
export const store = configureStore({
  reducer,
  // Browser dev tools must not read tokens from the store.
  devTools: false,
  // Turns off the default checks, which would walk the whole device map after each of a thousand
  // reports.
  middleware: (defaults) =>
    defaults({ serializableCheck: false, immutableCheck: false }).prepend(workers.middleware),
})

/** Resolves once the reports received so far are merged into the store, or were dropped. */
export const reportsMerged = startWorkers(store, workers).settled

const writer = createWriter(store.getState)

/** Resolves once the persisted state is restored. No screen is rendered before that. */
export const restored: Promise<void> = restore().then((state) => {
  store.dispatch({ type: RESTORED, state })
  store.subscribe(writer.schedule)
})

/** Resolves once the current state is persisted, or the write has failed. */
export const stateSaved = writer.settled
