import type { ValueOf } from '@/shared/util/types';

/** For the status bar, this is the tone of its text and icons, not of the page. */
export const ColorTone = { Light: 'light', Dark: 'dark' } as const;
export type ColorTone = ValueOf<typeof ColorTone>;
