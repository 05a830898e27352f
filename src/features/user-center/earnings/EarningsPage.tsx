import { type ReactNode, useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { refreshEnergyFromServer, reloadBalances } from '@/platform/energy/energyBalances';
import { useEnergyBalances } from '@/platform/energy/useEnergyStore';
import { UserEarningsStatus } from '@/shared/energy/earnings';
import { UserEarningsMath } from '@/shared/energy/math';
import { FN_NOOP } from '@/shared/util/timing';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { KeyboardAwareScrollViewExt } from '@/ui/controls/KeyboardAwareScrollViewExt';
import { useReturn } from '@/ui/hooks/useReturn';
import { useTheme } from '@/ui/theme/useTheme';
import { UNKNOWN_FIGURE } from '../tab/figures';
import { resolveKnownBalances } from './earningsRules';

type EarningsPageProps = {
  title: string;
  rateHint: string | null;
  /** Shown instead of `children` while a withdrawal is in progress. */
  frozenText: string;
  children: ReactNode;
};

export function EarningsPage({ title, rateHint, frozenText, children }: EarningsPageProps) {
  const { colors } = useTheme();
  const balances = resolveKnownBalances(useEnergyBalances());
  useEffect(() => {
    refreshEnergyFromServer().catch(FN_NOOP); // `apiClient` reports failed requests
  }, []);
  useReturn(reloadBalances);
  const isFrozen = balances?.earnings_status === UserEarningsStatus.WithdrawFrozen;
  return (
    <View style={[styles.page, { backgroundColor: colors.chatListBg }]}>
      <ScreenHeader title={title} />
      <KeyboardAwareScrollViewExt additionalOffset={88} contentContainerStyle={styles.content}>
        <View style={[styles.card, { backgroundColor: colors.surface }]}>
          <Text style={[styles.label, { color: colors.textSecondaryOnLight }]}>收益余额</Text>
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            style={[styles.balance, { color: colors.onSurface }]}
          >
            {balances ? UserEarningsMath.format(balances.earnings) : UNKNOWN_FIGURE}
          </Text>
          <Text style={[styles.hint, { color: colors.textTertiaryOnLight }]}>{rateHint}</Text>
          {isFrozen ? (
            <Text
              style={[
                styles.frozen,
                { color: colors.textPrimaryOnLight, backgroundColor: colors.surfaceMuted },
              ]}
            >
              {frozenText}
            </Text>
          ) : (
            children
          )}
        </View>
      </KeyboardAwareScrollViewExt>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingHorizontal: 16, paddingVertical: 8 },
  card: { padding: 16, borderRadius: 12 },
  label: { fontSize: 13, lineHeight: 18 },
  balance: { marginTop: 4, fontSize: 24, lineHeight: 32, fontWeight: '600' },
  // Reserves a line while the rate loads, so that the form below doesn't move.
  hint: { minHeight: 18, marginTop: 4, fontSize: 12, lineHeight: 18 },
  frozen: {
    marginTop: 16,
    padding: 12,
    borderRadius: 8,
    fontSize: 15,
    lineHeight: 22,
    overflow: 'hidden',
  },
});
