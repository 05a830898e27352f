import { Dimensions } from 'react-native';

/** The window as it is now; a component that must follow changes uses `useWindowDimensions`. */
export function SCREEN_SIZE(): { width: number; height: number } {
  const { width, height } = Dimensions.get('window');
  return { width, height };
}
