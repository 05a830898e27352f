import { type ReactNode, useState } from 'react';
import { Text } from 'react-native';
import { MARKDOWN_STYLES } from './markdownStyles';
import { canOpenLink, openLink } from './openLink';

/** A link inside a text. */
export function MarkdownLink({ href, children }: { href: string; children: ReactNode }) {
  const [isPressed, setIsPressed] = useState(false);
  if (!canOpenLink(href)) return <Text>{children}</Text>;
  return (
    <Text
      accessibilityRole="link"
      onPress={() => openLink(href)}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      style={[MARKDOWN_STYLES.link, isPressed && { backgroundColor: 'rgba(0, 0, 0, 0.06)' }]}
    >
      {children}
    </Text>
  );
}
