import { LinearGradient } from 'expo-linear-gradient';
import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createCoinMotion, resetCoin, shakeCoin, throwCoin } from './coinMotion';
import { TossCoin } from './TossCoin';
import { type TossPresentationHandle, useTossStageSize } from './tossStage';

export function AnimatedCoinTossPresentation({ ref }: { ref: Ref<TossPresentationHandle> }) {
  const size = useTossStageSize();
  const [coins] = useState(() => [createCoinMotion(), createCoinMotion(), createCoinMotion()]);
  const reset = () => coins.forEach(resetCoin);
  useImperativeHandle(ref, () => ({
    isReady: () => true,
    beginHold: () => coins.forEach(shakeCoin),
    cancelHold: reset,
    completeHold: async () => {
      await Promise.all(coins.map(throwCoin));
      reset();
    },
  }));
  useEffect(() => reset, []);

  return (
    <LinearGradient colors={['#5A3A22', '#2E1C10']} style={[styles.stage, size]}>
      <View style={styles.shade} />
      <View style={styles.coins}>
        {coins.map((coin, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the order of the coins is fixed
          <TossCoin key={index} {...coin} />
        ))}
      </View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  stage: {
    justifyContent: 'center',
    paddingBottom: 28,
    borderRadius: 16,
    overflow: 'hidden',
  },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: '#000000', opacity: 0.18 },
  coins: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
});
