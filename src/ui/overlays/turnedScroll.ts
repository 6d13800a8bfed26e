/** Phones scroll rotated views by themselves. */
export function useTurnedScroll(_isTurned: boolean) {}
