import type { ValueOf } from '@/shared/util/types';

/** Tone of a theme, an overlay or the status bar. */
export const ColorTone = { Light: 'light', Dark: 'dark' } as const;
export type ColorTone = ValueOf<typeof ColorTone>;
