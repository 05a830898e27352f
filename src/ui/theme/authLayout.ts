import { CURRENT_THEME } from './theme';

/** Sizes of the sign-in and registration pages, and of `WeChatPrimaryButton` on all pages. */
export const AUTH_LAYOUT = {
  titleFontSize: 22,
  bodyFontSize: 17,
  captionFontSize: 13,
  phoneDisplayFontSize: 26,
  buttonHeight: 48,
  horizontalPadding: 32,
  formLabelWidth: 92,
  switchAuthModeFontSize: 15,
  authBodyTopSpacing: 36,
};

export const AUTH_FLOW_STACK_SCREEN_OPTIONS = {
  contentStyle: { backgroundColor: CURRENT_THEME.colors.surface },
};
