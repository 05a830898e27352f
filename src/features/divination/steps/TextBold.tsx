import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';

type TextBoldProps = { children: ReactNode; style?: StyleProp<TextStyle> };

export function TextBold({ children, style }: TextBoldProps) {
  return <Text style={[{ fontWeight: 'bold' }, style]}>{children}</Text>;
}
