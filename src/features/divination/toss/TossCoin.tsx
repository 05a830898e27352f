import { Image, StyleSheet, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { YinYang } from '@/shared/divination/vocabulary';
import { divinationConfig } from '../session/divinationConfig';
import type { CoinMotion } from './coinMotion';
import { TOSS_COIN_FACES } from './coins';

const PERSPECTIVE = 900;
const HEIGHTS = [-divinationConfig.toss.throwArcHeight, 0];

export function TossCoin({ flipY, translateY, translateX }: CoinMotion) {
  const shadowStyle = useAnimatedStyle(() => {
    const byHeight = (atTop: number, atRest: number) =>
      interpolate(translateY.value, HEIGHTS, [atTop, atRest], 'clamp');
    return {
      opacity: byHeight(0.16, 0.42),
      transform: [{ scaleX: byHeight(0.52, 1) }, { scaleY: byHeight(0.65, 1) }],
    };
  });
  const placeStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: translateX.value }, { translateY: translateY.value }],
  }));
  const patternStyle = useAnimatedStyle(() => ({
    transform: [{ perspective: PERSPECTIVE }, { rotateY: `${flipY.value}deg` }],
  }));
  const wordStyle = useAnimatedStyle(() => ({
    transform: [{ perspective: PERSPECTIVE }, { rotateY: `${flipY.value + 180}deg` }],
  }));
  return (
    <View style={styles.slot}>
      <Animated.View style={[styles.shadow, shadowStyle]} />
      <Animated.View style={[styles.coin, placeStyle]}>
        <Animated.View style={[styles.face, patternStyle]}>
          <Image source={TOSS_COIN_FACES[YinYang.YANG]} style={styles.picture} />
        </Animated.View>
        <Animated.View style={[styles.face, wordStyle]}>
          <Image source={TOSS_COIN_FACES[YinYang.YIN]} style={styles.picture} />
        </Animated.View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { width: 72, height: 88 },
  shadow: {
    position: 'absolute',
    left: 10,
    bottom: 4,
    width: 52,
    height: 12,
    borderRadius: 26,
    backgroundColor: '#000000',
  },
  coin: { position: 'absolute', bottom: 0, width: 72, height: 72 },
  // `backfaceVisibility` is set on the view around the image, because Android ignores it on images.
  face: { position: 'absolute', backfaceVisibility: 'hidden' },
  picture: { width: 72, height: 72 },
});
