import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HeaderBackButton } from '@/ui/chrome/HeaderBackButton';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { useTitleSpace } from '@/ui/overlays/toast/useTitleSpace';
import { useTheme } from '@/ui/theme/useTheme';

type CreationFormHeaderProps = {
  title: ReactNode;
  onBackPress?: () => void;
  rightSlot?: ReactNode;
};

export function CreationFormHeader({ title, onBackPress, rightSlot }: CreationFormHeaderProps) {
  const { colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const measureTitleSpace = useTitleSpace();
  return (
    <View style={[styles.bar, { paddingTop: top, backgroundColor: colors.background }]}>
      <HeaderBackButton onPress={onBackPress} containerStyle={styles.side} />
      <Text
        accessibilityRole="header"
        numberOfLines={1}
        onLayout={measureTitleSpace}
        style={[styles.title, { color: colors.onSurface }]}
      >
        {title}
      </Text>
      <View style={[styles.side, styles.right]}>
        {rightSlot}
        <DoubleTapShield />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  side: { minWidth: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  right: { flexDirection: 'row', justifyContent: 'flex-end' },
  title: { flex: 1, fontSize: 17, lineHeight: 24, fontWeight: '600', textAlign: 'center' },
});
