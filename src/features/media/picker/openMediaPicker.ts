import type { MediaPickerOpenOptions, MediaPickResult } from './types';
import { useMediaPickerStore } from './useMediaPickerStore';

/**
 * Opens the picker and uploads the media that the user chooses. Returns null if nothing was
 * uploaded.
 */
export function openMediaPicker(options: MediaPickerOpenOptions): Promise<MediaPickResult | null> {
  const isSingle = options.selectionMode === 'single';
  return useMediaPickerStore.getState().open(isSingle ? { ...options, maxCount: 1 } : options);
}
