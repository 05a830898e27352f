import type { MediaPickerOpenOptions, MediaPickResult } from './types';
import { useMediaPickerStore } from './useMediaPickerStore';

/** Uploads the media that the user chooses. Returns null if the pick is cancelled or fails. */
export function openMediaPicker(options: MediaPickerOpenOptions): Promise<MediaPickResult | null> {
  const isSingle = options.selectionMode === 'single';
  return useMediaPickerStore.getState().open(isSingle ? { ...options, maxCount: 1 } : options);
}
