import { ScrollView, type ScrollViewProps } from 'react-native';

/**
 * The toolkit reports the end of a scroll 100 ms late, and a list hidden by then stands at 0 for the
 * browser: back in sight it would draw its first rows in place of those its reader left.
 */
export const renderScrollView = ({ onScroll, ...props }: ScrollViewProps) => (
  <ScrollView
    {...props}
    onScroll={(event) => {
      if (event.nativeEvent.layoutMeasurement.height > 0) onScroll?.(event);
    }}
  />
);
