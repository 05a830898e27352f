import { useState } from 'react';
import { reportRemoteMediaLoadFailure } from './reportRemoteMediaLoadFailure';

type LoadState = { isLoading: boolean; hasError: boolean; reloadKey: number };

const startOver = ({ reloadKey }: LoadState): LoadState => ({
  isLoading: true,
  hasError: false,
  reloadKey: reloadKey + 1,
});

/**
 * Tracks the loading, failure and retries of one remote image. `reloadKey` changes with each retry
 * and each new address, and serves as the view's key.
 */
export function useRemoteMediaRetry(
  uri: string | null | undefined,
  { mediaScene }: { mediaScene?: string } = {},
) {
  const [state, setState] = useState<LoadState>({ isLoading: true, hasError: false, reloadKey: 0 });
  const [seenUri, setSeenUri] = useState<typeof uri>();
  // Runs during rendering, not in an effect, so that a new image never shows an earlier failure.
  if (uri !== seenUri) {
    setSeenUri(uri);
    if (uri) setState(startOver);
  }

  return {
    ...state,
    handleLoad: () => setState((now) => ({ ...now, hasError: false })),
    handleLoadEnd: () => setState((now) => ({ ...now, isLoading: false })),
    handleError: (failure: unknown) => {
      setState((now) => ({ ...now, isLoading: false, hasError: true }));
      if (mediaScene && uri?.trim()) {
        reportRemoteMediaLoadFailure({ uri, scene: mediaScene, error: failure });
      }
    },
    handleRetry: () => setState(startOver),
  };
}
