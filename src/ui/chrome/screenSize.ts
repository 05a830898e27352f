import { Dimensions } from 'react-native';

/** Returns the current window size. Use `useWindowDimensions` to follow changes. */
export function SCREEN_SIZE(): { width: number; height: number } {
  const { width, height } = Dimensions.get('window');
  return { width, height };
}
