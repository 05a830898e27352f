import { StyleSheet, View } from 'react-native';
import { ScrollViewExt, type ScrollViewExtProps } from '@/ui/controls/ScrollViewExt';
import { ScrollControlsOverlay } from './ScrollControls';
import { useScrollControls } from './useScrollControls';

type ScrollViewWithControlsProps = Omit<ScrollViewExtProps, 'ref'> & {
  controlsBottom?: number;
  controlsRight?: number;
};

/** A scroll view with buttons that scroll to its top and bottom. */
export function ScrollViewWithControls({
  controlsBottom,
  controlsRight,
  scrollEventThrottle = 16,
  onScroll,
  onContentSizeChange,
  onLayout,
  ...rest
}: ScrollViewWithControlsProps) {
  const controls = useScrollControls();
  return (
    <View style={styles.frame}>
      <ScrollViewExt
        {...rest}
        ref={controls.scrollRef}
        scrollEventThrottle={scrollEventThrottle}
        onScroll={(event) => {
          controls.onScroll(event);
          onScroll?.(event);
        }}
        onContentSizeChange={(width, height) => {
          controls.onContentSizeChange(width, height);
          onContentSizeChange?.(width, height);
        }}
        onLayout={(event) => {
          controls.onLayout(event);
          onLayout?.(event);
        }}
      />
      <ScrollControlsOverlay controls={controls} bottom={controlsBottom} right={controlsRight} />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
