import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageExt } from './ImageExt';

/**
 * Fills its parent, but doesn't shrink with it when the keyboard opens. Android would load the image
 * again for each new size and fade it in, which flickers.
 */
export function BackgroundImage({ uri }: { uri: string }) {
  const [minHeight, setMinHeight] = useState(0);
  return (
    <View
      style={styles.frame}
      onLayout={({ nativeEvent }) => {
        const { height } = nativeEvent.layout;
        setMinHeight((known) => Math.max(known, height));
      }}
    >
      <ImageExt
        uri={uri}
        preset="gallery"
        contentFit="cover"
        style={[styles.image, { minHeight }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  image: { width: '100%', height: '100%' },
});
