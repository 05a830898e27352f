import { type ReactNode, useState } from 'react';
import { Text } from 'react-native';
import { canOpenLink, openLink } from './openLink';
import { useTextLook } from './TextLook';

export function MarkdownLink({ href, children }: { href: string; children: ReactNode }) {
  const { styles } = useTextLook();
  const [isPressed, setIsPressed] = useState(false);
  if (!canOpenLink(href)) return <Text>{children}</Text>;
  return (
    <Text
      accessibilityRole="link"
      onPress={() => openLink(href)}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      style={[styles.link, isPressed && { backgroundColor: 'rgba(0, 0, 0, 0.06)' }]}
    >
      {children}
    </Text>
  );
}
