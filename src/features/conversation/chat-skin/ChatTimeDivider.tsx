import { StyleSheet, Text } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { formatTimeDividerText } from './timeDivider';

/** Not a `memo`: at midnight, today's messages become yesterday's. */
export function ChatTimeDivider({ time }: { time: number | null }) {
  return <Text style={styles.pill}>{formatTimeDividerText(time)}</Text>;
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
