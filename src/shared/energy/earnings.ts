import type { ValueOf } from '@/shared/util/types';

export const UserEarningsStatus = { Normal: 'normal', WithdrawFrozen: 'withdraw_frozen' } as const;
export type UserEarningsStatus = ValueOf<typeof UserEarningsStatus>;

export const EarningsWithdrawStatus = {
  Pending: 'pending',
  Paid: 'paid',
  Rejected: 'rejected',
} as const;
export type EarningsWithdrawStatus = ValueOf<typeof EarningsWithdrawStatus>;

export const EarningsWithdrawReviewAction = { Paid: 'paid', Reject: 'reject' } as const;
export type EarningsWithdrawReviewAction = ValueOf<typeof EarningsWithdrawReviewAction>;

export const EarningsWithdrawContactType = { Wechat: 'wechat', QQ: 'qq' } as const;
export type EarningsWithdrawContactType = ValueOf<typeof EarningsWithdrawContactType>;

export const EARNINGS_WITHDRAW_CONTACT_TYPE_LABELS: Record<EarningsWithdrawContactType, string> = {
  wechat: '微信',
  qq: 'QQ',
};

/** How staff can reach a user who requests a payout. */
export type EarningsWithdrawContact = {
  contact_type: EarningsWithdrawContactType;
  contact_account: string;
};

export type EarningsWithdrawRequest = EarningsWithdrawContact & { amount: number };
