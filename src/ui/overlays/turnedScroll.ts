/** Does nothing: phones scroll rotated views themselves. */
export function useTurnedScroll(_isTurned: boolean) {}
