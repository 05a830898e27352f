import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { MiniPhoneHeaderBackButton } from '@/features/phone-navigator/MiniPhoneHeaderBackButton';
import { useIsMiniPhoneInApp } from '@/features/phone-navigator/MiniPhoneInAppScope';
import { CURRENT_THEME } from '@/ui/theme/theme';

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
