export const IMAGE_JPEG_QUALITY = 0.85;

export const MEDIA_PICKER_PAGE_SIZE = 48;
export const MEDIA_PICKER_RECENTS_ID = 'recents';
export const MEDIA_PICKER_GAP = 2;
export const MEDIA_PICKER_COLS = 4;

export const MEDIA_PREVIEW_THUMB_SIZE = 56;
export const MEDIA_PREVIEW_THUMB_GAP = 8;
export const MEDIA_PREVIEW_THUMB_PADDING_X = 12;

/** Returns the cell size at which a row, with its gaps and margins, fills the width. */
export function mediaPickerCellSize(width: number): number {
  return Math.floor((width - MEDIA_PICKER_GAP * (MEDIA_PICKER_COLS + 1)) / MEDIA_PICKER_COLS);
}
