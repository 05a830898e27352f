import { useNavigation } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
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
  // After the browser's "back", the next page can get the route key of the closed page. For the
  // closed page, `isFocused()` then still returns true, so this tracks whether the page is open.
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return useCallback(() => {
    const isSameOpening = captureOpening(source);
    const isInFront = () => isSameOpening() && isOpen.current && navigation.isFocused();
    return { isSameOpening, isInFront };
  }, [navigation, source]);
}
