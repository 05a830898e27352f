import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';
import type { DecimalValue } from './decimal';
import { EnergyMath } from './math';

/** The AI features that are billed. Each id is also the type of the feature's ledger entries. */
export const BillingProductId = {
  AgentMessage: 'agent_message',
  SkitContinue: 'skit_continue',
  ChatTts: 'chat_tts',
  AgentSkillInvoke: 'agent_skill_invoke',
  QuickOptionsGenerate: 'quick_options_generate',
  SkitPlayChoicesGenerate: 'skit_play_choices_generate',
  SkitInspirationGenerate: 'skit_inspiration_generate',
  CharacterInspirationGenerate: 'character_inspiration_generate',
  GenerateMedia: 'generate_media',
  GenerateImage: 'generate_image',
  GenerateText: 'generate_text',
  GenerateVideo: 'generate_video',
  SkitGenerate: 'skit_generate',
  CharacterGenerate: 'character_generate',
} as const;
export type BillingProductId = ValueOf<typeof BillingProductId>;

export const BILLING_PRODUCT_LABELS: Record<BillingProductId, string> = {
  agent_message: '角色聊天可见回复',
  skit_continue: '剧本续写',
  chat_tts: '聊天语音合成',
  agent_skill_invoke: '技能调用',
  quick_options_generate: '聊天灵感',
  skit_play_choices_generate: '剧本游玩灵感',
  skit_inspiration_generate: '剧本创作灵感',
  character_inspiration_generate: '角色创作灵感',
  generate_media: '媒体生成（历史）',
  generate_image: '生图',
  generate_text: '文本扩写',
  generate_video: '视频生成',
  skit_generate: '剧本一键生成',
  character_generate: '角色一键生成',
};

export const EnergyNonbillingLogType = {
  Meditation: 'meditation',
  Purification: 'purification',
  Initial: 'initial',
  AdminAdjust: 'admin_adjust',
  DailyCheckIn: 'daily_check_in',
  InviteClaim: 'invite_claim',
  InviteReward: 'invite_reward',
  UserTaskReward: 'user_task_reward',
  CreatorCommission: 'creator_commission',
  EarningsToEnergyPack: 'earnings_to_energy_pack',
  EarningsWithdraw: 'earnings_withdraw',
} as const;
export type EnergyNonbillingLogType = ValueOf<typeof EnergyNonbillingLogType>;

const NONBILLING_LOG_LABELS: Record<EnergyNonbillingLogType, string> = {
  meditation: '正念发放',
  purification: '净化消耗',
  initial: '初始发放',
  admin_adjust: '后台调整',
  daily_check_in: '每日签到',
  invite_claim: '填写邀请码',
  invite_reward: '邀请好友奖励',
  user_task_reward: '任务奖励',
  creator_commission: '创作分成',
  earnings_to_energy_pack: '收益兑能量包',
  earnings_withdraw: '收益提现',
};

export const EnergyLogType = { ...BillingProductId, ...EnergyNonbillingLogType } as const;
export type EnergyLogType = ValueOf<typeof EnergyLogType>;

export const EnergyPoolType = {
  Energy: 'energy',
  EnergyPack: 'energy_pack',
  Earnings: 'earnings',
} as const;
export type EnergyPoolType = ValueOf<typeof EnergyPoolType>;

export const EnergyLogCategory = { Consume: 'consume', Reward: 'reward' } as const;
export type EnergyLogCategory = ValueOf<typeof EnergyLogCategory>;

/** The server table that a ledger entry refers to. */
export const EnergyLogRelatedTable = {
  ChatSessions: 'chat_sessions',
  ChatMessages: 'chat_messages',
  UserAgentActivity: 'user_agent_activity',
  UserMeditations: 'user_meditations',
  UserConfessions: 'user_confessions',
  UserCheckIns: 'user_check_ins',
  PromotionInviteClaims: 'promotion_invite_claims',
  AgentMediaAssets: 'agent_media_assets',
  UserTaskSubmissions: 'user_task_submissions',
  UserEnergyLogs: 'user_energy_logs',
  UserEarningsWithdraws: 'user_earnings_withdraws',
} as const;
export type EnergyLogRelatedTable = ValueOf<typeof EnergyLogRelatedTable>;

export function listEnergyLogTypes(): EnergyLogType[] {
  return Object.values(EnergyLogType);
}

export function isBillingProductId(value: unknown): value is BillingProductId {
  return typeof value === 'string' && Object.hasOwn(BILLING_PRODUCT_LABELS, value);
}

export function getBillingProductLabel(id: string): string | undefined {
  return ownValue(BILLING_PRODUCT_LABELS, id);
}

export function getEnergyLogLabel(type: string): string | undefined {
  return getBillingProductLabel(type) ?? ownValue(NONBILLING_LOG_LABELS, type);
}

const REWARD_LOG_TYPES: EnergyLogType[] = [
  EnergyLogType.Meditation,
  EnergyLogType.Initial,
  EnergyLogType.DailyCheckIn,
  EnergyLogType.InviteClaim,
  EnergyLogType.InviteReward,
  EnergyLogType.UserTaskReward,
  EnergyLogType.CreatorCommission,
  EnergyLogType.EarningsToEnergyPack,
];

const CONSUME_LOG_TYPES = listEnergyLogTypes().filter(
  (type) => type !== EnergyLogType.AdminAdjust && !REWARD_LOG_TYPES.includes(type),
);

/**
 * `adminAdjustSign` adds the entries in which administrators credited (1) or deducted (-1) energy.
 */
export type EnergyLogCategoryFilter = { types: EnergyLogType[]; adminAdjustSign?: 1 | -1 };

export function getEnergyLogCategoryFilter(category?: string | null): EnergyLogCategoryFilter {
  if (!category) {
    const hidden = UNSUPPORT_FEATURES.ENERGY_RECORDS.CONSUME ? CONSUME_LOG_TYPES : [];
    return { types: listEnergyLogTypes().filter((type) => !hidden.includes(type)) };
  }
  return category === EnergyLogCategory.Reward
    ? { types: [...REWARD_LOG_TYPES], adminAdjustSign: 1 }
    : { types: [...CONSUME_LOG_TYPES], adminAdjustSign: -1 };
}

export function formatEnergyDelta(amount: DecimalValue): string {
  const rounded = EnergyMath.round(amount);
  return `${rounded > 0 ? '+' : ''}${rounded}`;
}
