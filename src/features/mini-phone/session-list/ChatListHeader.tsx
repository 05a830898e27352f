import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { MiniPhoneHeaderBackButton } from '../navigator/MiniPhoneHeaderBackButton';
import { useIsMiniPhoneInApp } from '../navigator/MiniPhoneInAppScope';

export function ChatListHeader({ title, right }: { title: string; right: ReactNode }) {
  const isInApp = useIsMiniPhoneInApp();
  return (
    <View style={styles.header}>
      <View style={styles.side}>{isInApp && <MiniPhoneHeaderBackButton />}</View>
      <Text style={styles.title} numberOfLines={1} accessibilityRole="header">
        {title}
      </Text>
      <View style={styles.side}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    paddingHorizontal: 4,
    backgroundColor: CURRENT_THEME.colors.chatListBg,
  },
  side: { width: 44 },
  title: { flex: 1, fontSize: 18, fontWeight: '600', textAlign: 'center', color: '#000000' },
});
