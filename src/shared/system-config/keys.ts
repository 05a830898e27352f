import type { ValueOf } from '@/shared/util/types';

/** Operational settings that administrators edit. The server stores one text for each key. */
export const SystemConfigKey = {
  MinSupportedClientVersion: 'client.min_supported_version',
  VoiceCustomSlotQuotaDefault: 'speech.voice_custom_slot_quota_default',
  BlueprintMockMetricGrowthIntensities: 'blueprint.mock_metric_growth_intensities',
  BlueprintGrowthRankBoosts: 'blueprint.growth_rank_boosts',
  RegistrationEnergyGrant: 'user.registration_energy_grant',
  PromotionInviteEnergyGrant: 'promotion.invite_energy_grant',
  AiGenerate: 'ai_generate',
  SkitContentScaleTide: 'skit.content_scale_tide',
  CheckInReward: 'check_in.reward',
  BillingExchange: 'billing.exchange',
  BillingProductCatalog: 'billing.product_catalog',
  UserEarnings: 'user_earnings',
} as const;
export type SystemConfigKey = ValueOf<typeof SystemConfigKey>;
