import { useVideoPlayer, type VideoPlayer } from 'expo-video';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PlayerView } from '@/features/media/video/PlayerView';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { divinationConfig } from '../session/divinationConfig';
import type { TossVideoDurations } from './resolveMinHoldDuration';
import { type TossPresentationHandle, useTossStageSize } from './tossStage';

const { sources } = divinationConfig.videos;
type Clip = keyof typeof sources;
const CLIPS: readonly Clip[] = ['start', 'shake', 'throw'];
const UNKNOWN = -1;

type VideoTossPresentationProps = {
  ref: Ref<TossPresentationHandle>;
  onReady: (videoDurations: TossVideoDurations) => void;
};

/** Shows the toss in three clips: the start of the hold, a loop while it lasts, and the throw. */
export function VideoTossPresentation({ ref, onReady }: VideoTossPresentationProps) {
  const size = useTossStageSize();
  const players = {
    start: useVideoPlayer(sources.start),
    shake: useVideoPlayer(sources.shake, (player) => {
      player.loop = true;
    }),
    throw: useVideoPlayer(sources.throw),
  };
  const [durations, setDurations] = useState({ start: UNKNOWN, shake: UNKNOWN, throw: UNKNOWN });
  const [shown, setShown] = useState<Clip>('start');
  const isReady = CLIPS.every((clip) => durations[clip] > UNKNOWN);
  const newestPlayId = useRef(0);

  useEffect(() => {
    const subscriptions = CLIPS.map((clip) =>
      players[clip].addListener('statusChange', ({ status }) => {
        if (status !== 'readyToPlay') return;
        setDurations((known) => ({ ...known, [clip]: players[clip].duration }));
      }),
    );
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  useEffect(() => {
    if (isReady) onReady(durations);
  }, [isReady]);

  const reset = () => {
    newestPlayId.current += 1;
    for (const clip of CLIPS) rewind(players[clip]);
    setShown('start');
  };
  const play = async (clips: Clip[]) => {
    reset();
    const playId = newestPlayId.current;
    for (const clip of clips) {
      if (playId !== newestPlayId.current) return; // the hold has ended
      setShown(clip);
      await playToEnd(players[clip]);
    }
  };
  useImperativeHandle(ref, () => ({
    isReady: () => isReady,
    beginHold: () => void play(['start', 'shake']),
    cancelHold: reset,
    completeHold: async () => {
      await play(['throw']);
      reset();
    },
  }));

  return (
    <View style={[styles.stage, size]}>
      {CLIPS.map((clip) => (
        <PlayerView
          key={clip}
          player={players[clip]}
          nativeControls={false}
          contentFit="cover"
          style={[styles.film, clip !== shown && styles.hidden]}
        />
      ))}
      {!isReady && (
        <View style={styles.loading}>
          <ActivityIndicatorExt size="large" color="#FFFFFF" />
          <Text style={styles.loadingText}>占卜道具加载中…</Text>
        </View>
      )}
    </View>
  );
}

function rewind(player: VideoPlayer): void {
  player.pause();
  player.currentTime = 0;
}

function playToEnd(player: VideoPlayer): Promise<void> {
  return new Promise((resolve) => {
    const subscription = player.addListener('playToEnd', () => {
      subscription.remove();
      resolve();
    });
    player.play();
  });
}

const styles = StyleSheet.create({
  stage: { borderRadius: 16, overflow: 'hidden' },
  film: { position: 'absolute', width: '100%', height: '100%' },
  hidden: { opacity: 0 },
  loading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  loadingText: { fontSize: 15, lineHeight: 22, color: '#FFFFFF' },
});
