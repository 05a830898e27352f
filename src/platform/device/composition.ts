/** True while an input method turns typed letters into characters. A phone doesn't tell. */
export function useIsComposing(): boolean {
  return false;
}
