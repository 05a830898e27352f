import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { MARKDOWN_STYLES } from './markdownStyles';

// What written pages are made of, whatever language they were written in.

type ElementProps = { children: ReactNode };

const HEADING_STYLES = [
  MARKDOWN_STYLES.heading1,
  MARKDOWN_STYLES.heading2,
  MARKDOWN_STYLES.heading3,
  MARKDOWN_STYLES.heading4,
];

/** The two lowest levels look like the fourth. */
export function HeadingText({ level, children }: ElementProps & { level: number }) {
  return (
    <Text
      accessibilityRole="header"
      style={[MARKDOWN_STYLES.body, HEADING_STYLES[level - 1] ?? MARKDOWN_STYLES.heading4]}
    >
      {children}
    </Text>
  );
}

/** Without a space below it when it is a line of a dense list. */
export function ParagraphText({ isDense = false, children }: ElementProps & { isDense?: boolean }) {
  return (
    <Text style={[MARKDOWN_STYLES.body, !isDense && MARKDOWN_STYLES.paragraph]}>{children}</Text>
  );
}

export function StrongText({ children }: ElementProps) {
  return <Text style={MARKDOWN_STYLES.strong}>{children}</Text>;
}

export function EmphasisText({ children }: ElementProps) {
  return <Text style={MARKDOWN_STYLES.emphasis}>{children}</Text>;
}

export function CodeText({ children }: ElementProps) {
  return <Text style={MARKDOWN_STYLES.code}>{children}</Text>;
}

export function CodeBlock({ children }: ElementProps) {
  return (
    <View style={MARKDOWN_STYLES.codeBlock}>
      <Text style={[MARKDOWN_STYLES.body, MARKDOWN_STYLES.code]}>{children}</Text>
    </View>
  );
}

export function QuoteBlock({ children }: ElementProps) {
  return <View style={MARKDOWN_STYLES.blockquote}>{children}</View>;
}

export function ListBlock({ children }: ElementProps) {
  return <View style={MARKDOWN_STYLES.list}>{children}</View>;
}

export function ListItemBlock({ marker, children }: ElementProps & { marker: string }) {
  return (
    <View style={MARKDOWN_STYLES.listItem}>
      <Text style={[MARKDOWN_STYLES.body, MARKDOWN_STYLES.listMarker]}>{marker}</Text>
      <View style={MARKDOWN_STYLES.listItemContent}>{children}</View>
    </View>
  );
}

export function DividerLine() {
  return <View style={MARKDOWN_STYLES.divider} />;
}
