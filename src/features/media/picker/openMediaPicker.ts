import type { MediaPickerOpenOptions, MediaPickResult } from './types';
import { useMediaPickerStore } from './useMediaPickerStore';

/**
 * Lets the user choose media and uploads them. Returns null if the user cancels or an error occurs.
 */
export function openMediaPicker(options: MediaPickerOpenOptions): Promise<MediaPickResult | null> {
  const isSingle = options.selectionMode === 'single';
  return useMediaPickerStore.getState().open(isSingle ? { ...options, maxCount: 1 } : options);
}
