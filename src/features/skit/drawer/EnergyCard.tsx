import { StyleSheet, Text, View } from 'react-native';
import { useEnergyBalances } from '@/platform/energy/useEnergyStore';
import { EnergyIcon } from '@/ui/display/EnergyIcon';
import { useTheme } from '@/ui/theme/useTheme';

export function EnergyCard() {
  const { energy_total } = useEnergyBalances();
  const { colors } = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.surface }]}>
      <EnergyIcon size={34} />
      <View style={styles.texts}>
        <Text
          adjustsFontSizeToFit
          numberOfLines={1}
          style={[styles.total, { color: colors.onSurface }]}
        >
          {energy_total === -1 ? '—' : energy_total}
        </Text>
        <Text style={[styles.caption, { color: colors.textMuted }]}>能量</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16, borderRadius: 16 },
  texts: { flex: 1 },
  total: { fontSize: 24, lineHeight: 32, fontWeight: '600' },
  caption: { fontSize: 12, lineHeight: 18 },
});
