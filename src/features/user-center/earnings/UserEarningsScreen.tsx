import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { UserEarningsMath } from '@/shared/energy/math';
import { PressableExt } from '@/ui/controls/PressableExt';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { EarningsField } from './EarningsField';
import { EarningsPage } from './EarningsPage';
import { useEarningsDraft } from './earningsDrafts';
import {
  convertToEnergy,
  readKnownBalances,
  runEarningsRequest,
  useEarningsRequestStore,
} from './earningsRequests';
import { assertConvertible, convertBalances } from './earningsRules';

export function UserEarningsScreen() {
  const { colors } = useTheme();
  const { text, write, forgetAmount } = useEarningsDraft('convert');
  const isRunning = useEarningsRequestStore((state) => state.isRunning);

  const convert = () =>
    runEarningsRequest(() => {
      const amount = Number(text);
      const balances = readKnownBalances();
      assertConvertible(amount, balances);
      return {
        send: () => convertToEnergy(amount),
        balancesAfter: convertBalances(balances, amount),
        onDone: (isSent) => {
          forgetAmount(text);
          message.success(isSent ? '兑换成功' : '上次已兑换成功，这次没有再兑换');
        },
      };
    });

  return (
    <TrackReport name="换能量" event={TrackEventType.Expose}>
      <EarningsPage
        title="换能量"
        rateHint={UserEarningsMath.formatConvertToEnergyRateHint()}
        frozenText="提现中，暂不可兑换，请等待打款完成"
      >
        <View style={styles.row}>
          <EarningsField
            value={text}
            onChangeText={(typed) => write({ text: typed })}
            placeholder="兑换数量"
            keyboardType="decimal-pad"
            returnKeyType="send"
            onSubmitEditing={convert}
            style={styles.field}
          />
          <PressableExt
            accessibilityLabel="换能量"
            loading={isRunning}
            loadingColor={colors.onPrimary}
            onPress={convert}
            style={[styles.button, { backgroundColor: colors.primary }]}
          >
            <Text style={[styles.buttonLabel, { color: colors.onPrimary }]}>换能量</Text>
          </PressableExt>
        </View>
      </EarningsPage>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginTop: 16 },
  field: { flex: 1, minWidth: 0 },
  button: { height: 44, justifyContent: 'center', paddingHorizontal: 20, borderRadius: 22 },
  buttonLabel: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
});
