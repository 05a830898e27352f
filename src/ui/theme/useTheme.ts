import { useTheme as usePaperTheme } from 'react-native-paper';
import type { AppTheme } from './theme';

/** Returns the theme of the surrounding page or overlay. */
export function useTheme(): AppTheme {
  return usePaperTheme<AppTheme>();
}
