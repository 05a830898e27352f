import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

type ShotCardProps = {
  index: number;
  chips: ReactNode;
  disabled: boolean;
  onRemove: (index: number) => void;
  children: ReactNode;
};

export function ShotCard({ index, chips, disabled, onRemove, children }: ShotCardProps) {
  const { colors } = useTheme();
  return (
    <View accessibilityLabel={`开场白镜头${index + 1}`} style={styles.card}>
      <View style={styles.head}>
        <View style={[styles.badge, { backgroundColor: colors.surfaceElevated }]}>
          <Text style={[styles.number, { color: colors.onSurface }]}>{index + 1}</Text>
        </View>
        <View style={styles.chips}>{chips}</View>
        <PressableExt
          accessibilityLabel="删除镜头"
          disabled={disabled}
          onPress={() => onRemove(index)}
          style={[styles.remove, disabled && styles.disabled]}
        >
          <Icon name="close" size={20} color={colors.textSecondaryOnLight} />
        </PressableExt>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...creationFormSharedStyles.card, paddingTop: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 },
  badge: {
    minWidth: 24,
    height: 24,
    paddingHorizontal: 4,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: { fontSize: 12, lineHeight: 18, fontWeight: '600' },
  chips: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  // Aligns the icon, not its touch area, with the content below.
  remove: {
    width: 44,
    height: 44,
    marginRight: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.4 },
});
