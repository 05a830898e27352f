import { memo, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { openFullScreenVideo } from '@/features/media/video/fullScreenVideo';
import { VideoCover } from '@/features/media/video/VideoCover';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { MediaLoadLoading } from '@/ui/media/MediaLoadLoading';
import { CHAT_BUBBLE_RADIUS } from '../chat-skin/constants';
import { useBubbleMediaPressHandlers } from '../menu/useBubbleMediaPressHandlers';

const LOAD_TIMEOUT_MS = 12_000;

type LoadState = { phase: 'loading' | 'ready' | 'failed'; attempt: number };

export const BubbleVideo = memo(function BubbleVideo({ uri }: { uri: string }) {
  const [{ phase, attempt }, setState] = useState<LoadState>({ phase: 'loading', attempt: 0 });
  const enterPhase = (next: LoadState['phase']) => setState((now) => ({ ...now, phase: next }));
  const retry = () => setState((now) => ({ phase: 'loading', attempt: now.attempt + 1 }));
  const handlers = useBubbleMediaPressHandlers({ onPress: () => openFullScreenVideo({ uri }) });

  useEffect(() => {
    if (phase !== 'loading') return;
    const timer = setTimeout(() => enterPhase('failed'), LOAD_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [phase, attempt]);

  return (
    <View style={styles.frame}>
      <TrackReport name="播放聊天视频" event={TrackEventType.Click}>
        <VideoCover
          key={attempt}
          uri={uri}
          style={styles.cover}
          playIconSize={56}
          onReady={() => enterPhase('ready')}
          onError={() => enterPhase('failed')}
          {...handlers}
        />
      </TrackReport>
      {phase === 'loading' && (
        // A ring around the white play icon, on which a small spinner would be invisible.
        <MediaLoadLoading style={StyleSheet.absoluteFill} spinnerSize={80} />
      )}
      {phase === 'failed' && (
        <TrackReport name="重试加载聊天视频" event={TrackEventType.Click}>
          <PressableExt
            style={({ pressed }) => [styles.failure, pressed && styles.pressedFailure]}
            onPress={retry}
            onLongPress={handlers.onLongPress}
          >
            <Text style={styles.failureText}>视频加载失败</Text>
            <Text style={[styles.failureText, styles.retryText]}>点击重试</Text>
          </PressableExt>
        </TrackReport>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { marginTop: 4, overflow: 'hidden', borderRadius: CHAT_BUBBLE_RADIUS },
  cover: { width: 200, height: 200 },
  failure: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    // Opaque, because the play icon is behind the text.
    backgroundColor: '#000000',
  },
  pressedFailure: { backgroundColor: '#333333' },
  failureText: { fontSize: 13, lineHeight: 18, color: '#FFFFFF' },
  retryText: { textDecorationLine: 'underline' },
});
