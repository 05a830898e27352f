import { type AccessibilityState, Platform } from 'react-native';

/** The toolkit's browser build reads a control's state from these props only. */
export function ariaState(state: AccessibilityState | undefined) {
  if (Platform.OS !== 'web' || !state) return {};
  return {
    'aria-busy': state.busy,
    'aria-checked': state.checked,
    'aria-disabled': state.disabled,
    'aria-expanded': state.expanded,
    'aria-selected': state.selected,
  };
}
