import { type ComponentType } from 'react'

import { type LoadedBranch } from '@/app/navigation/navigationService'
import { loadSharedCode } from '@/platform/sharedCode'

interface Code {
  Branch: ComponentType
}

const sources: Record<LoadedBranch, () => Promise<Code>> = {
  Login: () => import('./branches/account'),
  Main: () => import('./branches/main'),
}

const loaded: Partial<Record<LoadedBranch, Code>> = {}

/**
 * Loads the code of a root stack. In browsers, each root stack is a bundle of its own, to keep the
 * start fast.
 */
export async function loadBranch(name: LoadedBranch) {
  await loadSharedCode()
  loaded[name] ??= await sources[name]()
}

/** Component of a root stack; `NavigationService` opens it only once its code is loaded. */
export const branchComponent = (name: LoadedBranch) => () => loaded[name]!.Branch
