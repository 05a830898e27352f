import { useTheme as usePaperTheme } from 'react-native-paper';
import type { AppTheme } from './theme';

/** Returns the theme of the surrounding panel, such as a dark sheet, or else the app's theme. */
export function useTheme(): AppTheme {
  return usePaperTheme<AppTheme>();
}
