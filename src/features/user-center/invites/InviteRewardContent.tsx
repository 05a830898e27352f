import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

export function InviteRewardContent({ energy_amount }: { energy_amount: number }) {
  const { colors } = useTheme();
  return (
    <View style={styles.reward}>
      <Text style={[styles.amount, { color: colors.primary }]}>{`+${energy_amount} 能量`}</Text>
      <Text style={[styles.hint, { color: colors.textTertiaryOnLight }]}>邀请奖励已到账</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  reward: { alignItems: 'center', gap: 4 },
  amount: { fontSize: 28, lineHeight: 36, fontWeight: '600', textAlign: 'center' },
  hint: { fontSize: 13, lineHeight: 20 },
});
