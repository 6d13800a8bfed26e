import { type ImageSourcePropType } from 'react-native'

/** Phones choose the density of a bundled picture themselves, so nothing to do here. */
export const sharp = (picture: ImageSourcePropType) => picture
