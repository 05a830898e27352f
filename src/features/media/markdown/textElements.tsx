import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useTextLook } from './TextLook';

// The elements of Markdown texts and HTML articles.

type ElementProps = { children: ReactNode };

/** Levels 5 and 6 look like level 4. */
export function HeadingText({ level, children }: ElementProps & { level: number }) {
  const { styles, selectable } = useTextLook();
  const headingStyles = [styles.heading1, styles.heading2, styles.heading3, styles.heading4];
  return (
    <Text
      accessibilityRole="header"
      selectable={selectable}
      style={[styles.body, headingStyles[level - 1] ?? styles.heading4]}
    >
      {children}
    </Text>
  );
}

type ParagraphTextProps = ElementProps & {
  /** Omits the space below the paragraph, as in a dense list. */
  isDense?: boolean;
  within?: 'quote' | 'list';
};

export function ParagraphText({ isDense = false, within, children }: ParagraphTextProps) {
  const { styles, selectable } = useTextLook();
  return (
    <Text
      selectable={selectable}
      style={[
        styles.body,
        !isDense && styles.paragraph,
        within === 'quote' && styles.quoteText,
        within === 'list' && styles.listText,
      ]}
    >
      {children}
    </Text>
  );
}

export function StrongText({ children }: ElementProps) {
  return <Text style={useTextLook().styles.strong}>{children}</Text>;
}

export function EmphasisText({ children }: ElementProps) {
  return <Text style={useTextLook().styles.emphasis}>{children}</Text>;
}

export function DeletedText({ children }: ElementProps) {
  return <Text style={useTextLook().styles.deleted}>{children}</Text>;
}

export function CodeText({ children }: ElementProps) {
  return <Text style={useTextLook().styles.code}>{children}</Text>;
}

export function CodeBlock({ children }: ElementProps) {
  const { styles, selectable } = useTextLook();
  return (
    <View style={styles.codeBlock}>
      <Text selectable={selectable} style={[styles.body, styles.code]}>
        {children}
      </Text>
    </View>
  );
}

export function QuoteBlock({ children }: ElementProps) {
  return <View style={useTextLook().styles.blockquote}>{children}</View>;
}

export function ListBlock({ children }: ElementProps) {
  return <View style={useTextLook().styles.list}>{children}</View>;
}

export function ListItemBlock({ marker, children }: ElementProps & { marker: string }) {
  const { styles } = useTextLook();
  return (
    <View style={styles.listItem}>
      <Text style={[styles.body, styles.listMarker]}>{marker}</Text>
      <View style={styles.listItemContent}>{children}</View>
    </View>
  );
}

export function DividerLine() {
  return <View style={useTextLook().styles.divider} />;
}
