import { StyleSheet, Text } from 'react-native';
import { useClock } from '@/ui/hooks/useClock';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { formatTimeDividerText } from './timeDivider';

export function ChatTimeDivider({ time }: { time: number | null }) {
  const text = useClock(() => formatTimeDividerText(time));
  return <Text style={styles.pill}>{text}</Text>;
}

const { chatTimeText, chatListBg } = CURRENT_THEME.colors;

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'center',
    overflow: 'hidden',
    marginVertical: 12,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 4,
    fontSize: 12,
    lineHeight: 16,
    color: chatTimeText,
    backgroundColor: chatListBg,
  },
});
