import { useQuery } from '@tanstack/react-query';
import { useRef } from 'react';
import { StyleSheet, type TextInputInstance } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { apiConfigGetPublic } from '@/platform/server/publicConfig';
import { queryClient } from '@/platform/server/queryClient';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import { TrackEventType } from '@/shared/analytics/events';
import { UserEarningsStatus } from '@/shared/energy/earnings';
import { FN_NOOP } from '@/shared/util/timing';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { message } from '@/ui/overlays/toast/message';
import { ContactRow } from './ContactRow';
import { EarningsField } from './EarningsField';
import { EarningsPage } from './EarningsPage';
import { useEarningsDraft } from './earningsDrafts';
import {
  applyForWithdrawal,
  readKnownBalances,
  runEarningsRequest,
  useEarningsRequestStore,
} from './earningsRequests';
import { assertWithdrawable, formatWithdrawRateHint } from './earningsRules';
import { saveLastContact } from './lastContact';
import { useLastContact } from './useLastContact';

export function UserEarningsWithdrawScreen() {
  const userId = useCurrentUser()?.user_id;
  const { data: config, refetch } = useQuery(
    { queryKey: ['public-config'], queryFn: apiConfigGetPublic, refetchOnMount: 'always' },
    queryClient,
  );
  const minAmount = config?.earningsWithdrawMinAmount;
  const draft = useEarningsDraft('withdraw');
  const lastContact = useLastContact();
  const contact = draft.contact ?? lastContact;
  const accountField = useRef<TextInputInstance>(null);
  const isRunning = useEarningsRequestStore((state) => state.isRunning);

  const withdraw = () =>
    runEarningsRequest(() => {
      // If the settings are missing, loads them again. `assertWithdrawable` then asks the user to
      // try again later.
      if (!config) void refetch({ cancelRefetch: false });
      const amount = Number(draft.text);
      const balances = readKnownBalances();
      assertWithdrawable(amount, balances, minAmount);
      return {
        send: () => applyForWithdrawal({ amount, ...contact }),
        balancesAfter: { ...balances, earnings_status: UserEarningsStatus.WithdrawFrozen },
        onDone: () => {
          draft.forgetAmount(draft.text);
          message.success('已提交提现申请');
          // If this fails, the next withdrawal just doesn't suggest this contact.
          if (userId !== undefined) saveLastContact(contact, userId).catch(FN_NOOP);
        },
      };
    });

  return (
    <TrackReport name="收益提现" event={TrackEventType.Expose}>
      <EarningsPage
        title="提现"
        rateHint={formatWithdrawRateHint(config?.earningsWithdrawFeeRatio)}
        frozenText="提现中，请注意工作人员好友请求，预计1~3工作日"
      >
        <EarningsField
          value={draft.text}
          onChangeText={(text) => draft.write({ text })}
          placeholder={minAmount == null ? '提现能量数' : `提现能量数（至少${minAmount}）`}
          keyboardType="number-pad"
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => accountField.current?.focus()}
          style={styles.amount}
        />
        <ContactRow
          contact={contact}
          onChange={(changed) => draft.write({ contact: changed })}
          accountRef={accountField}
          onSubmit={withdraw}
        />
        <WeChatPrimaryButton title="发起提现" loading={isRunning} onPress={withdraw} />
      </EarningsPage>
    </TrackReport>
  );
}

const styles = StyleSheet.create({ amount: { marginTop: 16 } });
