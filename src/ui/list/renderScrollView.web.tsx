import { ScrollView, type ScrollViewProps } from 'react-native';

/**
 * Ignores the scroll events of a hidden list. react-native-web reports the end of a scroll 100 ms
 * late. If the list is hidden by then, the reported offset is 0, and the list would render its
 * first rows when it is shown again, instead of those at the reader's position.
 */
export const renderScrollView = ({ onScroll, ...props }: ScrollViewProps) => (
  <ScrollView
    {...props}
    onScroll={(event) => {
      if (event.nativeEvent.layoutMeasurement.height > 0) onScroll?.(event);
    }}
  />
);
