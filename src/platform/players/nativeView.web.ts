import { type ComponentType } from 'react'

/** The vendors' native players don't exist in browsers. */
export const nativeView = (): ComponentType<object> | undefined => undefined

export const tellNative = () => undefined
