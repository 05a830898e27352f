import { type AccessibilityProps, Platform } from 'react-native';

export type StateProps = {
  /** One of a bar's pages: the selected one is told as the place where one is. */
  isPageTab?: boolean;
  /** The control's name changes with `selected`, which a browser would tell once more. */
  isNamedByState?: boolean;
};

type ControlProps = StateProps &
  Pick<AccessibilityProps, 'accessibilityRole' | 'accessibilityState'>;

/** The toolkit's browser build reads a control's state from these props only. */
export function ariaState({
  accessibilityRole,
  accessibilityState,
  isPageTab,
  isNamedByState,
}: ControlProps) {
  if (Platform.OS !== 'web') return {};
  // It leaves this role out, and with it the name.
  const role = accessibilityRole === 'imagebutton' ? { role: 'button' as const } : {};
  if (!accessibilityState) return role;
  const { busy, checked, disabled, expanded, selected } = accessibilityState;
  const state = {
    ...role,
    'aria-busy': busy,
    'aria-checked': checked,
    'aria-disabled': disabled,
    'aria-expanded': expanded,
  };
  if (selected === undefined || isNamedByState) return state;
  // Browsers pass "selected" over on anything but a tab or an option.
  if (isPageTab) return { ...state, 'aria-current': selected && 'page' };
  if (accessibilityRole === 'button') return { ...state, 'aria-pressed': selected };
  if (accessibilityRole === 'radio') return { ...state, 'aria-checked': selected };
  return { ...state, 'aria-selected': selected };
}
