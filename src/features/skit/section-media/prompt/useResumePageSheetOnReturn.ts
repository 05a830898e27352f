import { useGlobalSearchParams, usePathname } from 'expo-router';
import { useEffect, useState } from 'react';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import { usePageSheetStore } from '@/ui/overlays/pageSheet/usePageSheetStore';

/**
 * Resumes a suspended page sheet when the user returns from another page to the sheet's story.
 * Compares the session id as well, because all stories have the same path.
 */
export function useResumePageSheetOnReturn(): void {
  const { sessionId } = useGlobalSearchParams<{ sessionId?: string }>();
  const place = `${usePathname()}?${sessionId}`;
  const [home] = useState(place);
  useEffect(() => {
    // Not run on every render, because that would resume a sheet that was just suspended.
    if (place === home && usePageSheetStore.getState().suspended) pageSheet.resume();
  }, [place]);
}
