import type { ViewStyle } from 'react-native';

export const TOP_BAR_ICON_TOUCH = 40;
/** Space between the status bar and the buttons. */
export const TOP_BAR_TOP_GAP = 4;
/** Height of the bar without the status bar. */
export const TOP_BAR_HEIGHT = TOP_BAR_TOP_GAP + TOP_BAR_ICON_TOUCH;

export const TOP_BAR_ICON_BUTTON_STYLE: ViewStyle = {
  minWidth: TOP_BAR_ICON_TOUCH,
  minHeight: TOP_BAR_ICON_TOUCH,
};

/** Keeps a button readable on any cover. */
export const TOP_BAR_COVER_CHIP_STYLE: ViewStyle = {
  borderRadius: TOP_BAR_ICON_TOUCH / 2,
  backgroundColor: 'rgba(0,0,0,0.35)',
};

export const topBarIconColor = (isOnCover: boolean): string => (isOnCover ? '#FFFFFF' : '#000000');
