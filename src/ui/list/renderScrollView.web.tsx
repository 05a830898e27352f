import { ScrollView, type ScrollViewProps } from 'react-native';

/**
 * Ignores the scroll events of a hidden list. react-native-web reports the end of a scroll 100 ms
 * late, and a list that is hidden by then has offset 0. When shown again, it would render its first
 * rows instead of those at the reader's position.
 */
export const renderScrollView = ({ onScroll, ...props }: ScrollViewProps) => (
  <ScrollView
    {...props}
    onScroll={(event) => {
      if (event.nativeEvent.layoutMeasurement.height > 0) onScroll?.(event);
    }}
  />
);
