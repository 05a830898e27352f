import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import type { ChatNameBadge } from '@/shared/chat/records';
import { useTheme } from '@/ui/theme/useTheme';
import { NameBadgeGroup } from './NameBadgeGroup';

type NicknameLineProps = {
  nickname: string;
  badges?: ChatNameBadge[] | null;
  layout?: 'list' | 'header';
  numberOfLines?: number;
  style?: StyleProp<ViewStyle>;
  nicknameStyle?: StyleProp<TextStyle>;
};

export function NicknameLine({
  nickname,
  badges,
  layout = 'list',
  numberOfLines = 1,
  style,
  nicknameStyle,
}: NicknameLineProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.line, layout === 'header' && styles.headerLine, style]}>
      <Text
        accessibilityRole={layout === 'header' ? 'header' : undefined}
        style={[styles.nickname, { color: colors.onSurface }, styles[layout], nicknameStyle]}
        numberOfLines={numberOfLines}
      >
        {nickname}
      </Text>
      <NameBadgeGroup badges={badges} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, flexShrink: 1, minWidth: 0 },
  headerLine: { justifyContent: 'center', maxWidth: 220 },
  nickname: { flexShrink: 1 },
  list: { fontSize: 17, lineHeight: 24 },
  header: { fontSize: 17, lineHeight: 24, fontWeight: '700', textAlign: 'center' },
});
