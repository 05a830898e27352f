/** Whether an input method is composing characters. React Native doesn't report this on phones. */
export function useIsComposing(): boolean {
  return false;
}
