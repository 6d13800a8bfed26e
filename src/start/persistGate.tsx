import { useSyncExternalStore, type ReactNode } from 'react'

import { persistor } from '@/app/store'

/** Holds the first screen back until the last state is restored. */
export const PersistGate = ({ children }: { children: ReactNode }) =>
  useSyncExternalStore(persistor.subscribe, persistor.isRestored) ? children : null
