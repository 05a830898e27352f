import { Platform, StyleSheet, type TextStyle } from 'react-native';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { CURRENT_THEME } from '@/ui/theme/theme';

/** Height of the field with one line, at the default font size. */
export const CHAT_INPUT_MIN_HEIGHT = 42;
export const CHAT_INPUT_MAX_HEIGHT = 112;
export const CHAT_INPUT_LINE_HEIGHT = 22;
/** Height of the input row with a one-line field, at the default font size. */
export const INPUT_BAR_HEIGHT = 56;

export const FLOATING_SHADOW = '0 2px 10px rgba(0, 0, 0, 0.12)';

const { colors } = CURRENT_THEME;
const ROW_GAP = 8;
const BUTTONS_WIDTH = UNSUPPORT_FEATURES.CHAT_INPUT_PLACEHOLDER_BUTTONS ? 44 : 88;
const lineHeightStyle = { lineHeight: CHAT_INPUT_LINE_HEIGHT };

/**
 * Returns the field's inner spacing. Browsers use a border, because padding scrolls with the text.
 */
function fieldSpacing(top: number, bottom: number): TextStyle {
  return Platform.select({
    web: {
      borderTopWidth: top,
      borderBottomWidth: bottom,
      borderLeftWidth: 16,
      borderRightWidth: BUTTONS_WIDTH,
      borderColor: colors.surface,
    },
    default: {
      paddingTop: top,
      paddingBottom: bottom,
      paddingLeft: 16,
      paddingRight: BUTTONS_WIDTH,
    },
  });
}

export const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: ROW_GAP,
    paddingHorizontal: 12,
    paddingVertical: (INPUT_BAR_HEIGHT - CHAT_INPUT_MIN_HEIGHT) / 2,
  },
  /** A button beside the field, level with the last line of text. */
  besideField: { alignItems: 'center', justifyContent: 'center', width: 44 },
  /** Extends the touch area over the gap on its left and the padding on its right. */
  toolbarToggle: { marginLeft: -ROW_GAP, marginRight: -11 },

  field: { flex: 1 },
  input: {
    borderRadius: CHAT_INPUT_MIN_HEIGHT / 2,
    fontSize: 16,
    color: colors.textPrimaryOnLight,
    backgroundColor: colors.surface,
  },
  singleLine: Platform.select<TextStyle>({
    web: {
      ...lineHeightStyle,
      ...fieldSpacing(10, 10),
      ...{ whiteSpace: 'pre', overflow: 'hidden' },
    },
    default: { ...fieldSpacing(0, 0), textAlignVertical: 'center' },
  }),
  manyLines: { ...lineHeightStyle, ...fieldSpacing(8, 12), textAlignVertical: 'top' },
  inField: { position: 'absolute', right: 0, bottom: 0, flexDirection: 'row' },
  inFieldButton: { alignItems: 'center', justifyContent: 'center', width: 44 },

  sendSlot: { marginLeft: -ROW_GAP },
  plus: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 25,
    height: 25,
    borderWidth: 1.5,
    borderRadius: 12.5,
    borderColor: colors.textPrimaryOnLight,
  },
});
