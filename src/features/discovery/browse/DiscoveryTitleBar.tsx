import { StyleSheet, Text, View } from 'react-native';
import { useIsMiniPhoneInApp } from '@/features/phone-navigator/MiniPhoneInAppScope';
import { useMiniPhoneInAppBack } from '@/features/phone-navigator/useMiniPhoneInAppBack';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { CURRENT_THEME } from '@/ui/theme/theme';

export function DiscoveryTitleBar({ title }: { title: string }) {
  const isInMiniPhone = useIsMiniPhoneInApp();
  const goBack = useMiniPhoneInAppBack();
  if (isInMiniPhone) return <ScreenHeader title={title} onBackPress={goBack} />;
  return (
    <View style={styles.bar}>
      <Text style={styles.title}>{title}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 56, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 18, fontWeight: '600', color: CURRENT_THEME.colors.onSurface },
});
