import type { MaterialIconName } from '@/ui/controls/Icon';

export const PURIFY_ICON_COLORS = { purified: '#4ade80', notPurified: '#dc2626' } as const;

export const PURIFY_ICON_SOURCES = {
  purified: 'emoticon-excited',
  notPurified: 'emoticon-confused',
} as const satisfies Record<string, MaterialIconName>;

/** Size of the status icon on the page of the user's own post. */
export const PURIFY_STATUS_ICON_SIZE = 34;

/**
 * The status icon extends beyond the edge of the page, so the animated icon is shifted by this
 * offset.
 */
export const PURIFY_STATUS_ICON_OFFSET = { x: 40, y: 0 } as const;
