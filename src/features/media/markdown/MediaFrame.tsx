import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { AnnouncementMediaDisplaySize } from '@/shared/media/announcement-size';
import { resolveMediaLayout } from './resolveMediaLayout';

type MediaFrameProps = {
  aspectRatio: number;
  displaySize: AnnouncementMediaDisplaySize;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Sizes and centres an image or video within a text. */
export function MediaFrame({ aspectRatio, displaySize, style, children }: MediaFrameProps) {
  const [containerWidth, setContainerWidth] = useState(0);
  const size = resolveMediaLayout(containerWidth, aspectRatio, displaySize);
  return (
    <View
      style={styles.container}
      onLayout={({ nativeEvent }) => setContainerWidth(nativeEvent.layout.width)}
    >
      <View style={[styles.frame, style, size ?? { width: '100%', aspectRatio }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { width: '100%', alignItems: 'center', marginBottom: 12 },
  frame: { borderRadius: 8, overflow: 'hidden' },
});
