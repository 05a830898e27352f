import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';

/** A dialog lies above all pages: it closes when another page comes to the front. */
export function usePageDialog() {
  const [isOpen, setOpen] = useState(false);
  useFocusEffect(useCallback(() => () => setOpen(false), []));
  return { isOpen, open: () => setOpen(true), close: () => setOpen(false) };
}
