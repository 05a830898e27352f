import { STANDING_PORTRAIT_ASPECT_RATIO } from '@/features/creation-kit/cast-snapshot/standingPortrait';

/**
 * The aspect ratio (width divided by height) of the silhouette and of the empty card that shows it.
 */
export const EMPTY_SILHOUETTE_ASPECT = 181 / 279;

// The widths of the cards, as fractions of the width that is available in the form.
export const EMPTY_SILHOUETTE_WIDTH_RATIO = 0.46;
export const IMAGE_PICKER_STAGE_WIDTH_RATIO = 0.42;

export const IMAGE_PICKER_CARD_ASPECT = STANDING_PORTRAIT_ASPECT_RATIO;

/** "stage" shows a smaller card in the middle, "fill" uses the whole width. */
export type ImagePickerLayout = 'stage' | 'fill';
