import { useNavigation } from 'expo-router';
import { useCallback } from 'react';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { captureOpening, type OpeningSource } from './captureOpening';

type CapturedSession = {
  /** Whether the draft is still open in its store, so that the result may be stored and shown. */
  isSameOpening: () => boolean;
  /** Whether the page is in front as well, so that the result may open a dialog or another page. */
  isInFront: () => boolean;
};

/**
 * Returns a function to call before a request. That function returns two checks, which report later
 * whether the response may still be used.
 */
export function useSessionGuard(source: OpeningSource): () => CapturedSession {
  const navigation = useNavigation();
  const isMounted = useIsMounted();
  return useCallback(() => {
    const isSameOpening = captureOpening(source);
    // After the browser's "back", the next page can get the route key of the closed page. For the
    // closed page, `isFocused` then still returns true, so `isMounted` is checked as well.
    const isInFront = () => isSameOpening() && isMounted() && navigation.isFocused();
    return { isSameOpening, isInFront };
  }, [isMounted, navigation, source]);
}
