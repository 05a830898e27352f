import type { TextStyle, ViewStyle } from 'react-native';
import { vs } from '@/ui/theme/visualScale';

export type DiscoveryCardLayout = {
  badgeBar: ViewStyle;
  badgeCluster: ViewStyle;
  badge: ViewStyle;
  badgeText: TextStyle;
  scrim: ViewStyle;
  panel: ViewStyle;
  name: TextStyle;
  introduction: TextStyle;
  meta: ViewStyle;
  metaText: TextStyle;
  draftHint: TextStyle;
  flameSize: number;
  placeholderSize: number;
};

const THREE_COLUMNS: DiscoveryCardLayout = {
  badgeBar: { top: 4, left: 4, right: 4 },
  badgeCluster: { gap: 4 },
  badge: { paddingHorizontal: 5, paddingVertical: 2 },
  badgeText: { fontSize: 10 },
  scrim: { minHeight: '58%' },
  panel: { paddingHorizontal: 6, paddingTop: 5, paddingBottom: 6 },
  name: { fontSize: 12, lineHeight: 16 },
  introduction: { fontSize: 10, lineHeight: 13, marginTop: 2 },
  meta: { marginTop: 4 },
  metaText: { fontSize: 9 },
  draftHint: { fontSize: 9, lineHeight: 13, marginTop: 6 },
  flameSize: vs(11),
  placeholderSize: vs(28),
};

const TWO_COLUMNS: DiscoveryCardLayout = {
  badgeBar: { top: 6, left: 6, right: 6 },
  badgeCluster: { gap: 6 },
  badge: { paddingHorizontal: 8, paddingVertical: 3 },
  badgeText: { fontSize: 12 },
  scrim: { minHeight: '54%' },
  panel: { paddingHorizontal: 10, paddingTop: 8, paddingBottom: 10 },
  name: { fontSize: 14, lineHeight: 18 },
  introduction: { fontSize: 12, lineHeight: 16, marginTop: 4 },
  meta: { marginTop: 6 },
  metaText: { fontSize: 11 },
  draftHint: { fontSize: 10, lineHeight: 14, marginTop: 8 },
  flameSize: vs(13),
  placeholderSize: vs(36),
};

const HERO: DiscoveryCardLayout = {
  badgeBar: { top: 10, left: 10, right: 10 },
  badgeCluster: { gap: 6 },
  badge: { paddingHorizontal: 8, paddingVertical: 3 },
  badgeText: { fontSize: 12 },
  scrim: { minHeight: '50%' },
  panel: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 16 },
  name: { fontSize: 22 },
  introduction: { fontSize: 14, lineHeight: 20, marginTop: 6 },
  meta: { marginTop: 12 },
  metaText: { fontSize: 13 },
  draftHint: { fontSize: 11, lineHeight: 16, marginTop: 10 },
  flameSize: vs(16),
  placeholderSize: vs(48),
};

/** Returns the sizes of a card. Cards are large unless there are two or three columns. */
export function getDiscoveryCardLayout(columnCount: number): DiscoveryCardLayout {
  if (columnCount === 3) return THREE_COLUMNS;
  return columnCount === 2 ? TWO_COLUMNS : HERO;
}
