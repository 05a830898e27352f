import { useTheme as useKitTheme } from 'react-native-paper';
import type { AppTheme } from './theme';

/** The theme in effect here: the current one, or the one a dark panel has put over its content. */
export function useTheme(): AppTheme {
  return useKitTheme<AppTheme>();
}
