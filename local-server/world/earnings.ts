import {
  type EarningsWithdrawContactType,
  type EarningsWithdrawRequest,
  UserEarningsStatus,
} from '@/shared/energy/earnings';
import { EnergyLogType } from '@/shared/energy/log-types';
import { UserEarningsMath } from '@/shared/energy/math';
import { ForumEntityType } from '@/shared/social/moderation';
import { NotificationType } from '@/shared/social/notifications';
import { DEFAULT_USER_EARNINGS_CONFIG } from '@/shared/system-config/schemas';
import { trimText } from '@/shared/util/text';
import { ownValue } from '@/shared/util/values';
import { Refusal } from '../reply';
import type { Agenda } from './agenda';
import { countFrom } from './countFrom';
import type { Energy } from './energy';
import type { Notices } from './notices';
import type { ServerUser } from './users';

export const WITHDRAWAL_TERMS = {
  earningsWithdrawMinAmount: DEFAULT_USER_EARNINGS_CONFIG.withdraw_min_amount,
  earningsWithdrawFeeRatio: DEFAULT_USER_EARNINGS_CONFIG.withdraw_fee_ratio,
};

const PAYING_MS = 90_000;

const ACCOUNT_RULES: Record<EarningsWithdrawContactType, { pattern: RegExp; refusal: string }> = {
  wechat: {
    pattern: /^([a-z][\w-]{5,19}|1[3-9]\d{9})$/i,
    refusal: '请填写正确的微信号，方便我们联系您',
  },
  qq: { pattern: /^[1-9]\d{4,10}$/, refusal: '请填写正确的QQ号，方便我们联系您' },
};

type Withdrawal = { id: string; user: ServerUser; amount: number };

type Services = { agenda: Agenda; energy: Energy; notices: Notices };

/** Withdrawals and conversions of creators' earnings. Earnings are frozen during a withdrawal. */
export class Earnings {
  private readonly waiting = new Map<ServerUser, Withdrawal>();
  private readonly nextId = countFrom(1);

  constructor(private readonly world: Services) {}

  apply(user: ServerUser, { amount, contact_type, contact_account }: EarningsWithdrawRequest) {
    refuseWhenFrozen(user);
    const { earningsWithdrawMinAmount: minimum } = WITHDRAWAL_TERMS;
    if (!Number.isInteger(amount) || amount <= 0) throw new Refusal('请输入正整数金额');
    if (amount < minimum) throw new Refusal(`单笔提现至少 ${minimum} 能量`);
    if (amount > user.earnings) throw new Refusal('收益余额不足');
    const rule = ownValue(ACCOUNT_RULES, contact_type);
    if (!rule) throw new Refusal('不支持的联系渠道');
    if (!rule.pattern.test(trimText(contact_account))) throw new Refusal(rule.refusal);
    user.earnings_status = UserEarningsStatus.WithdrawFrozen;
    const withdrawal = { id: String(this.nextId()), user, amount };
    this.waiting.set(user, withdrawal);
    this.world.agenda.plan(PAYING_MS, this, this.pay, withdrawal);
  }

  /** Pays the user's pending withdrawal, or rejects it if a reason is given. */
  settle(user: ServerUser, reason?: string): void {
    const withdrawal = this.waiting.get(user);
    if (!withdrawal) throw new Refusal('没有等待处理的提现');
    const { id, amount } = withdrawal;
    this.waiting.delete(user);
    user.earnings_status = UserEarningsStatus.Normal;
    const fee_ratio = WITHDRAWAL_TERMS.earningsWithdrawFeeRatio;
    const paid = UserEarningsMath.formatWithdrawAsCny({ amount, fee_ratio });
    if (!reason) {
      const cause = { type: EnergyLogType.EarningsWithdraw, usage_summary: `到账 ${paid}` };
      this.world.energy.change(user, { earnings: -amount }, cause);
    }
    this.world.notices.add({
      userId: user.user_id,
      type: reason
        ? NotificationType.EARNINGS_WITHDRAW_REJECTED
        : NotificationType.EARNINGS_WITHDRAW_PAID,
      title: reason ? '提现未通过' : '提现已打款',
      content: reason ?? `你申请提现的 ${amount} 能量已打款，到账 ${paid}`,
      relatedType: ForumEntityType.EARNINGS_WITHDRAW,
      relatedId: id,
    });
  }

  private pay(withdrawal: Withdrawal): void {
    const { user } = withdrawal;
    if (this.waiting.get(user) === withdrawal) this.settle(user); // it may already be settled
  }

  convert(user: ServerUser, wanted: number): void {
    refuseWhenFrozen(user);
    const amount = Number.isFinite(wanted) ? UserEarningsMath.round(wanted) : 0;
    if (amount <= 0) throw new Refusal('请输入有效数量');
    if (amount > user.earnings) throw new Refusal('收益余额不足');
    const type = EnergyLogType.EarningsToEnergyPack;
    this.world.energy.change(user, { earnings: -amount, energy_pack: amount }, { type });
  }
}

function refuseWhenFrozen({ earnings_status }: ServerUser): void {
  if (earnings_status === UserEarningsStatus.WithdrawFrozen) {
    throw new Refusal('已有进行中的提现，请等待处理完成');
  }
}
