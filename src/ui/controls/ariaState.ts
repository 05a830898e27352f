import { type AccessibilityProps, Platform } from 'react-native';

export type SelectedStateProps = {
  /** Whether this is a tab in a tab bar. The selected tab is announced as the current page. */
  isPageTab?: boolean;
  /**
   * Whether the control's label already expresses `selected`. The state is then not announced
   * separately.
   */
  hasStateInLabel?: boolean;
};

type ControlProps = SelectedStateProps &
  Pick<AccessibilityProps, 'accessibilityRole' | 'accessibilityState'>;

/**
 * Returns a control's state as ARIA props, because react-native-web ignores `accessibilityState`.
 */
export function ariaState({
  accessibilityRole,
  accessibilityState,
  isPageTab,
  hasStateInLabel,
}: ControlProps) {
  if (Platform.OS !== 'web') return {};
  // react-native-web drops the role "imagebutton". Without a role, the control would lose its name.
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
  if (selected === undefined || hasStateInLabel) return state;
  // Browsers ignore "aria-selected" on buttons and radio buttons.
  if (isPageTab) return { ...state, 'aria-current': selected && 'page' };
  if (accessibilityRole === 'button') return { ...state, 'aria-pressed': selected };
  if (accessibilityRole === 'radio') return { ...state, 'aria-checked': selected };
  return { ...state, 'aria-selected': selected };
}
