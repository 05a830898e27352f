import { useNavigation } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import { captureOpening, type OpeningSource } from './captureOpening';

type CapturedSession = {
  /** The work is still open in its store: the result is kept and told. */
  isSameOpening: () => boolean;
  /** The page is in front as well: the answer may lead to another page or ask something. */
  isInFront: () => boolean;
};

/** Gives what is called before a request, and then tells what its answer may still do. */
export function useSessionGuard(source: OpeningSource): () => CapturedSession {
  const navigation = useNavigation();
  // After the browser's "back" the next page can get the key of the closed one, and its focus.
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
