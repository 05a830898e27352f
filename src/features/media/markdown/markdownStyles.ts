import { StyleSheet } from 'react-native';
import { MARKDOWN_STYLE_TOKENS } from '@/ui/theme/markdownTokens';
import { CURRENT_THEME } from '@/ui/theme/theme';

const { colorText, bodyLineHeight, h1, h2, h3, h4, ...tokens } = MARKDOWN_STYLE_TOKENS;

/** The default styles of Markdown texts. Articles override some of them. */
export const MARKDOWN_STYLES = StyleSheet.create({
  body: {
    fontSize: tokens.bodyFontSize,
    lineHeight: bodyLineHeight,
    color: colorText,
    fontFamily: CURRENT_THEME.fonts.family,
  },
  paragraph: {
    marginTop: 0,
    marginBottom: tokens.paragraphMarginBottom,
    lineHeight: bodyLineHeight,
  },
  strong: { color: colorText, fontWeight: tokens.strongFontWeight, fontFamily: 'sans-serif' },
  emphasis: { fontStyle: 'italic' },
  deleted: { textDecorationLine: 'line-through' },
  heading1: { ...h1, color: colorText },
  heading2: { ...h2, color: colorText },
  heading3: { ...h3, color: colorText },
  heading4: { ...h4, color: colorText },
  list: { marginTop: tokens.listMarginTop, marginBottom: tokens.listMarginBottom },
  listItem: { flexDirection: 'row', marginBottom: tokens.listItemMarginBottom },
  listMarker: { minWidth: 24, paddingRight: 8, textAlign: 'right' },
  listItemContent: { flex: 1 },
  listText: { lineHeight: bodyLineHeight },
  link: { color: tokens.colorLink },
  blockquote: {
    marginVertical: tokens.blockquoteMarginVertical,
    paddingHorizontal: tokens.blockquotePaddingHorizontal,
    paddingVertical: tokens.blockquotePaddingVertical,
    borderLeftWidth: 4,
    borderLeftColor: CURRENT_THEME.colors.primary,
    backgroundColor: tokens.colorBlockquoteBg,
  },
  quoteText: { color: colorText },
  code: { fontFamily: 'monospace', backgroundColor: '#F5F5F5' },
  codeBlock: {
    marginBottom: tokens.paragraphMarginBottom,
    padding: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#CCCCCC',
    borderRadius: 4,
    backgroundColor: '#F5F5F5',
  },
  divider: {
    height: StyleSheet.hairlineWidth,
    marginBottom: tokens.paragraphMarginBottom,
    backgroundColor: '#CCCCCC',
  },
});
