import { STANDING_PORTRAIT_ASPECT_RATIO } from '@/features/creation-kit/cast-snapshot/standingPortrait';

/** Width by height of the silhouette and of the empty card that shows it. */
export const EMPTY_SILHOUETTE_ASPECT = 181 / 279;

// Shares of the width that the form gives to the card.
export const EMPTY_SILHOUETTE_WIDTH_RATIO = 0.46;
export const IMAGE_PICKER_STAGE_WIDTH_RATIO = 0.42;

export const IMAGE_PICKER_CARD_ASPECT = STANDING_PORTRAIT_ASPECT_RATIO;

/** "stage" shows a smaller card in the middle, "fill" takes the whole width. */
export type ImagePickerLayout = 'stage' | 'fill';
