import { useGlobalSearchParams, usePathname } from 'expo-router';
import { useEffect, useState } from 'react';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import { usePageSheetStore } from '@/ui/overlays/pageSheet/usePageSheetStore';

/**
 * For a page sheet over a story: it steps aside for the pages that are opened out of it and shows
 * again when the user is back. All stories have the same path, so the session tells them apart.
 */
export function useResumePageSheetOnReturn(): void {
  const { sessionId } = useGlobalSearchParams<{ sessionId?: string }>();
  const place = `${usePathname()}?${sessionId}`;
  const [home] = useState(place);
  useEffect(() => {
    // Going away changes the place too, so this is never the moment of stepping aside.
    if (place === home && usePageSheetStore.getState().suspended) pageSheet.resume();
  }, [place]);
}
