import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';

/** Closes the dialog when the page loses focus. Otherwise it would cover the next page. */
export function usePageDialog() {
  const [isOpen, setOpen] = useState(false);
  useFocusEffect(useCallback(() => () => setOpen(false), []));
  return { isOpen, open: () => setOpen(true), close: () => setOpen(false) };
}
