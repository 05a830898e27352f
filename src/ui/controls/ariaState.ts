import { type AccessibilityProps, Platform } from 'react-native';

type StateProps = Pick<AccessibilityProps, 'accessibilityRole' | 'accessibilityState'> & {
  /** One of a bar's pages: the selected one is told as the place where one is. */
  isPageTab?: boolean;
};

/** The toolkit's browser build reads a control's state from these props only. */
export function ariaState({ accessibilityRole, accessibilityState, isPageTab }: StateProps) {
  if (Platform.OS !== 'web' || !accessibilityState) return {};
  const { busy, checked, disabled, expanded, selected } = accessibilityState;
  const state = {
    'aria-busy': busy,
    'aria-checked': checked,
    'aria-disabled': disabled,
    'aria-expanded': expanded,
  };
  if (selected === undefined) return state;
  // Browsers pass "selected" over on anything but a tab or an option.
  if (isPageTab) return { ...state, 'aria-current': selected && 'page' };
  if (accessibilityRole === 'button') return { ...state, 'aria-pressed': selected };
  if (accessibilityRole === 'radio') return { ...state, 'aria-checked': selected };
  return { ...state, 'aria-selected': selected };
}
