import { StyleSheet } from 'react-native';
import { USER_CENTER_COLORS } from '../userCenterColors';

/** Styles shared by the energy card and the earnings card. */
export const balanceCardStyles = StyleSheet.create({
  heading: {
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    color: USER_CENTER_COLORS.text,
  },
  balance: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 40, maxWidth: '100%' },
  figure: {
    flexShrink: 1,
    fontSize: 24,
    lineHeight: 32,
    fontWeight: '600',
    color: USER_CENTER_COLORS.textStrong,
  },
  links: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 12,
    marginBottom: -6,
    paddingTop: 6,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: USER_CENTER_COLORS.border,
  },
});
