/** Phones have no such taste. */
export {}
