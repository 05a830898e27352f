import { memo, useEffect, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { useAudioProgressStore } from '@/features/voice/playback/useAudioProgressStore';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { cutText } from '@/shared/util/text';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { CHAT_BUBBLE_PADDING_H, CHAT_BUBBLE_PADDING_V } from '../chat-skin/constants';
import { useBubbleMediaPressHandlers } from '../menu/useBubbleMediaPressHandlers';
import { AudioTranscriptPanel } from './audio/AudioTranscriptPanel';
import {
  AUDIO_BUBBLE_MIN_WIDTH,
  AUDIO_BUBBLE_UNKNOWN_DURATION_LABEL,
  audioBubbleWidthForDurationMs,
  resolveAudioBubbleViewState,
} from './audio/audioBubbleLook';
import { useAudioTranscriptReveal } from './audio/useAudioTranscriptReveal';
import { useBubbleAudioEnsure } from './audio/useBubbleAudioEnsure';
import { VoiceWaveIcon } from './audio/VoiceWaveIcon';

type BubbleAudioProps = {
  /** The transcript. */
  value: string;
  sourceUrl?: string;
  durationMs?: number;
  messageIdFromDb?: string;
  contentIndex: number;
  isSelf?: boolean;
  transcriptRevealToken?: number;
  transcriptCollapsed?: boolean;
};

/**
 * Id of the voice message that the user started last. An earlier one doesn't play if its audio
 * loads late.
 */
let wantedPlayerId: string | null = null;

export const BubbleAudio = memo(function BubbleAudio({
  value,
  sourceUrl,
  durationMs: givenDurationMs,
  messageIdFromDb,
  contentIndex,
  isSelf = false,
  transcriptRevealToken = 0,
  transcriptCollapsed = false,
}: BubbleAudioProps) {
  const { width: windowWidth } = useWindowDimensions();
  const playerId = `chat-audio-${messageIdFromDb || 'local'}-${contentIndex}`;
  const playing = useAudioProgressStore(({ activeId }) => activeId === playerId);
  const playerLoading = useAudioProgressStore(({ loading }) => loading) && playing;
  const {
    playUrl,
    durationMs,
    ensuring,
    failed,
    ensureError,
    canEnsure,
    needsEnsure,
    ensureAudio,
  } = useBubbleAudioEnsure({
    messageIdFromDb,
    contentIndex,
    sourceUrl,
    durationMs: givenDurationMs,
  });
  const [pressedTooEarly, setPressedTooEarly] = useState(false);
  const transcript = useAudioTranscriptReveal({
    revealToken: transcriptRevealToken,
    collapsed: transcriptCollapsed,
  });

  useEffect(
    () => () => {
      if (wantedPlayerId === playerId) wantedPlayerId = null;
      useAudioProgressStore.getState().stop(playerId);
    },
    [playerId],
  );

  const togglePlaying = async () => {
    const { toggle, stop } = useAudioProgressStore.getState();
    if (playing) return stop(playerId);
    if (!playUrl && !canEnsure) return setPressedTooEarly(true);
    wantedPlayerId = playerId;
    const source = needsEnsure || failed ? (await ensureAudio())?.sourceUrl : playUrl;
    if (source && wantedPlayerId === playerId) toggle({ id: playerId, source });
  };
  const handlers = useBubbleMediaPressHandlers({ onPress: togglePlaying });

  const { busy, label, disabled } = resolveAudioBubbleViewState({
    ensuring,
    playerLoading,
    failed,
    canEnsure,
    durationMs,
  });
  const width =
    audioBubbleWidthForDurationMs(durationMs, { windowWidth }) ??
    (label === AUDIO_BUBBLE_UNKNOWN_DURATION_LABEL ? AUDIO_BUBBLE_MIN_WIDTH : undefined);
  const unsynced = pressedTooEarly && !playUrl && !canEnsure;
  const errorText = ensureError ?? (unsynced ? '消息尚未同步，请稍后再试' : null);

  return (
    <>
      <TrackReport name="播放语音消息" event={TrackEventType.Click}>
        <PressableExt
          style={[styles.bubble, isSelf && styles.ownBubble, { width }]}
          hitSlop={BUBBLE_PADDING}
          disabled={disabled}
          accessibilityLabel={playing ? '停止播放语音' : `播放语音：${cutText(value, 40)}`}
          accessibilityState={{ busy }}
          {...handlers}
        >
          {busy ? (
            <ActivityIndicatorExt color="#888888" />
          ) : (
            <VoiceWaveIcon color="#000000" playing={playing} flipped={isSelf} />
          )}
          {label !== '' && <Text style={styles.label}>{label}</Text>}
        </PressableExt>
      </TrackReport>
      {transcript.showPanel && <AudioTranscriptPanel text={value} loading={transcript.loading} />}
      {errorText !== null && (
        <Text numberOfLines={1} style={styles.error}>
          {errorText}
        </Text>
      )}
    </>
  );
});

/** Extends the touch area to the whole bubble. */
const BUBBLE_PADDING = {
  left: CHAT_BUBBLE_PADDING_H,
  right: CHAT_BUBBLE_PADDING_H,
  top: CHAT_BUBBLE_PADDING_V,
  bottom: CHAT_BUBBLE_PADDING_V,
};

const styles = StyleSheet.create({
  bubble: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 22 },
  ownBubble: { flexDirection: 'row-reverse', alignSelf: 'flex-end' },
  label: { fontSize: 15, lineHeight: 20, color: '#000000' },
  error: { marginTop: 4, fontSize: 11, lineHeight: 16, color: CURRENT_THEME.colors.error },
});
