import { StyleSheet } from 'react-native';
import type { ValueOf } from '@/shared/util/types';
import { getSystemButtonsHeight } from './systemButtons';

export const TabBarSkin = { Default: 'default', Immersive: 'immersive' } as const;
export type TabBarSkin = ValueOf<typeof TabBarSkin>;

function withTotal(heights: { BORDER_TOP: number; PADDING_TOP: number; ITEM_HEIGHT: number }) {
  const { BORDER_TOP, PADDING_TOP, ITEM_HEIGHT } = heights;
  return { ...heights, TOTAL_HEIGHT: BORDER_TOP + PADDING_TOP + ITEM_HEIGHT };
}

export const TAB_BAR_HEIGHTS_BY_SKIN = {
  default: withTotal({ BORDER_TOP: StyleSheet.hairlineWidth, PADDING_TOP: 8, ITEM_HEIGHT: 54 }),
  immersive: withTotal({ BORDER_TOP: 0, PADDING_TOP: 4, ITEM_HEIGHT: 48 }),
};
export const TAB_BAR_HEIGHTS = TAB_BAR_HEIGHTS_BY_SKIN.default;

/** The tab bar extends at most this far into the inset of a gesture line. */
export const TAB_BAR_BOTTOM_TRIM = 15;

export function getTabBarHeights(skin: TabBarSkin = TabBarSkin.Default) {
  return TAB_BAR_HEIGHTS_BY_SKIN[skin];
}

export function getTabBarBottomPadding(bottomInset: number): number {
  if (bottomInset <= 0) return 0;
  return getSystemButtonsHeight(bottomInset) || Math.max(12, bottomInset - TAB_BAR_BOTTOM_TRIM);
}
