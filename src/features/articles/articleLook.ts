import { MARKDOWN_STYLES } from '@/features/media/markdown/markdownStyles';
import type { TextLook } from '@/features/media/markdown/TextLook';
import type { AppTheme } from '@/ui/theme/theme';

export const ARTICLE_PADDING = 16;

export function createArticleLook({ colors }: AppTheme): TextLook {
  const { primary, surfaceVariant } = colors;
  const heading = { color: primary, fontWeight: 'bold' } as const;
  return {
    selectable: true,
    styles: {
      ...MARKDOWN_STYLES,
      body: { ...MARKDOWN_STYLES.body, color: colors.onBackground, fontSize: 16, lineHeight: 24 },
      heading1: { ...heading, fontSize: 24, lineHeight: 32, marginBottom: 16 },
      heading2: { ...heading, fontSize: 20, lineHeight: 28, marginTop: 16, marginBottom: 12 },
      heading3: {
        ...heading,
        fontSize: 18,
        lineHeight: 24,
        fontWeight: '600',
        marginTop: 12,
        marginBottom: 8,
      },
      paragraph: { marginBottom: 12, lineHeight: 24 },
      listItem: { ...MARKDOWN_STYLES.listItem, marginBottom: 8 },
      listMarker: { ...MARKDOWN_STYLES.listMarker, lineHeight: 22 },
      listText: { lineHeight: 22 },
      strong: { color: primary, fontWeight: 'bold' },
      emphasis: { color: colors.secondary, fontStyle: 'italic' },
      blockquote: {
        marginLeft: 8,
        marginVertical: 12,
        padding: 12,
        paddingLeft: 16,
        borderLeftWidth: 4,
        borderLeftColor: primary,
        borderRadius: 8,
        backgroundColor: surfaceVariant,
      },
      quoteText: { fontStyle: 'italic' },
      code: {
        padding: 4,
        borderRadius: 4,
        fontFamily: 'monospace',
        backgroundColor: surfaceVariant,
      },
      codeBlock: {
        marginVertical: 8,
        padding: 12,
        borderRadius: 8,
        backgroundColor: surfaceVariant,
      },
      divider: { ...MARKDOWN_STYLES.divider, marginVertical: 12 },
    },
  };
}
