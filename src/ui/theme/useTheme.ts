import { useTheme as useKitTheme } from 'react-native-paper';
import type { AppTheme } from './theme';

/** Returns the app's theme, or the dark theme inside a dark panel. */
export function useTheme(): AppTheme {
  return useKitTheme<AppTheme>();
}
