/** Whether an input method is composing characters. Phones don't report it. */
export function useIsComposing(): boolean {
  return false;
}
