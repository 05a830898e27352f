import { useEffect, useState } from 'react';
import { needsAudioEnsure } from './audioBubbleLook';
import { getCachedAudio, requestAudio } from './audioCache';

const SCROLL_PAST_MS = 500;

type BubbleAudioSource = {
  messageIdFromDb?: string;
  contentIndex: number;
  sourceUrl?: string;
  durationMs?: number;
};

/** Provides the audio of one voice item, which the server generates on the first request. */
export function useBubbleAudioEnsure({
  messageIdFromDb,
  contentIndex,
  ...given
}: BubbleAudioSource) {
  const cached = messageIdFromDb
    ? getCachedAudio({ messageId: messageIdFromDb, contentIndex })
    : undefined;
  const [playUrl, setPlayUrl] = useLatestValue(given.sourceUrl || cached?.sourceUrl);
  const [durationMs, setDurationMs] = useLatestValue(given.durationMs || cached?.durationMs);
  const [ensuring, setEnsuring] = useState(false);
  const [ensureError, setEnsureError] = useState<string | null>(null);
  const canEnsure = Boolean(messageIdFromDb);

  const ensureAudio = async ({ silentError = false } = {}) => {
    if (!messageIdFromDb) return null;
    setEnsuring(true);
    if (!silentError) setEnsureError(null);
    try {
      const audio = await requestAudio({ messageId: messageIdFromDb, contentIndex }, silentError);
      setPlayUrl(audio.sourceUrl);
      setDurationMs(audio.durationMs);
      return audio;
    } catch (error) {
      if (!silentError) setEnsureError(error instanceof Error ? error.message : '加载失败');
      return null;
    } finally {
      setEnsuring(false);
    }
  };

  const needsEnsure = needsAudioEnsure({ canEnsure, playUrl, durationMs });
  useEffect(() => {
    if (!needsEnsure) return;
    setEnsuring(true);
    // Skips messages that the user scrolls past. Their requests would delay all others.
    const timer = setTimeout(() => ensureAudio({ silentError: true }), SCROLL_PAST_MS);
    return () => {
      clearTimeout(timer);
      setEnsuring(false);
    };
  }, [needsEnsure]);

  return {
    playUrl,
    durationMs,
    ensuring,
    failed: ensureError !== null,
    ensureError,
    canEnsure,
    needsEnsure,
    ensureAudio,
  };
}

/** Returns the latest value, either from `input` or from the setter. Ignores empty values. */
function useLatestValue<T>(input: T | undefined) {
  const [{ seen, newest }, setState] = useState({ seen: input, newest: input });
  if (input !== seen) setState({ seen: input, newest: input || newest });
  const setNewest = (value: T | undefined) =>
    setState((now) => ({ ...now, newest: value || now.newest }));
  return [newest, setNewest] as const;
}
