import { useState } from 'react';
import { reportRemoteMediaLoadFailure } from './reportRemoteMediaLoadFailure';

type LoadState = { isLoading: boolean; hasError: boolean; reloadKey: number };

const startOver = ({ reloadKey }: LoadState): LoadState => ({
  isLoading: true,
  hasError: false,
  reloadKey: reloadKey + 1,
});

/** Loading, failure and retry of one remote picture; a new `reloadKey` asks for a fresh view. */
export function useRemoteMediaRetry(
  uri: string | null | undefined,
  { mediaScene }: { mediaScene?: string } = {},
) {
  const [state, setState] = useState<LoadState>({ isLoading: true, hasError: false, reloadKey: 0 });
  const [seenUri, setSeenUri] = useState<typeof uri>();
  // While drawing, not in an effect: the new picture must not show the old one's failure for a frame.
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
