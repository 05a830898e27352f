import { coerce } from 'semver';
import { z } from 'zod';
import { LlmModelType } from '@/shared/ai/llm-models';
import { ProductBillingMode } from '@/shared/energy/billing';
import { CHECK_IN_CYCLE_LENGTH, type CheckInRewardConfig } from '@/shared/energy/check-in';
import { MAX_PROMOTION_INVITE_ENERGY_GRANT } from '@/shared/energy/invites';
import { BillingProductId } from '@/shared/energy/log-types';

const NOT_A_VERSION = '须为合法版本号，如 1.0.0';

/** Converts the first version number in the text to the form 1.2.3. */
export const minSupportedClientVersionSchema = z
  .string(NOT_A_VERSION)
  .trim()
  .min(1, '不能为空')
  .transform((text, context) => {
    // Accepts leading zeros, such as in 2024.05, because `ClientUpdate` accepts them too.
    const version = coerce(text, { loose: true })?.version;
    if (version !== undefined) return version;
    context.addIssue(NOT_A_VERSION);
    return z.NEVER;
  });

const NOT_A_COUNT = '须为非负整数';

function countTextSchema(max?: number) {
  const count = z.number(NOT_A_COUNT).int(NOT_A_COUNT).min(0, NOT_A_COUNT);
  return z
    .string(NOT_A_COUNT)
    .trim()
    .min(1, NOT_A_COUNT) // an empty text would become 0
    .transform(Number)
    .pipe(max === undefined ? count : count.max(max, `须不大于 ${max}`));
}

/** The number of custom voices that a user can keep, unless the user has a separate limit. */
export const voiceCustomSlotQuotaDefaultSchema = countTextSchema();

export const DEFAULT_REGISTRATION_ENERGY_GRANT = 200;
export const MAX_REGISTRATION_ENERGY_GRANT = 99999999;
export const registrationEnergyGrantSchema = countTextSchema(MAX_REGISTRATION_ENERGY_GRANT);

export const promotionInviteEnergyGrantSchema = countTextSchema(MAX_PROMOTION_INVITE_ENERGY_GRANT);

/** Growth rates of the simulated counts of public works, in ascending order. */
export const BLUEPRINT_METRIC_GROWTH_INTENSITIES = [
  'off',
  'low',
  'medium',
  'high',
  'extra_high',
] as const;
export type BlueprintMetricGrowthIntensity = (typeof BLUEPRINT_METRIC_GROWTH_INTENSITIES)[number];

const NOT_AN_INTENSITY = `须为 ${BLUEPRINT_METRIC_GROWTH_INTENSITIES.join(' / ')}`;

export const blueprintMetricGrowthIntensitySchema = z
  .string(NOT_AN_INTENSITY)
  .trim()
  .pipe(z.enum(BLUEPRINT_METRIC_GROWTH_INTENSITIES, NOT_AN_INTENSITY));

export const blueprintMockMetricGrowthIntensitiesSchema = z.object({
  mock_view: blueprintMetricGrowthIntensitySchema,
  mock_like: blueprintMetricGrowthIntensitySchema,
  mock_fork: blueprintMetricGrowthIntensitySchema,
});
export type BlueprintMockGrowthConfig = z.infer<typeof blueprintMockMetricGrowthIntensitiesSchema>;

export const DEFAULT_BLUEPRINT_METRIC_GROWTH_INTENSITY: BlueprintMetricGrowthIntensity = 'off';
export const DEFAULT_BLUEPRINT_MOCK_METRIC_GROWTH_INTENSITIES: BlueprintMockGrowthConfig = {
  mock_view: DEFAULT_BLUEPRINT_METRIC_GROWTH_INTENSITY,
  mock_like: DEFAULT_BLUEPRINT_METRIC_GROWTH_INTENSITY,
  mock_fork: DEFAULT_BLUEPRINT_METRIC_GROWTH_INTENSITY,
};

const blueprintRankBoostTierSchema = z.object({
  max_rank: z.number().int().min(1).max(1000),
  multiplier: z.number().min(1).max(2),
});
export type BlueprintRankBoostTier = z.infer<typeof blueprintRankBoostTierSchema>;

/**
 * Makes the simulated counts of highly ranked works grow faster. A work gets the multiplier of the
 * first tier whose `max_rank` is at least the work's rank.
 */
export const blueprintGrowthRankBoostsSchema = z.object({
  tiers: z
    .array(blueprintRankBoostTierSchema)
    .min(1)
    .max(8)
    .superRefine((tiers, context) => {
      const position = tiers.findIndex(
        ({ max_rank }, index) => max_rank <= (tiers[index - 1]?.max_rank ?? -Infinity),
      );
      if (position < 0) return;
      const path = [position, 'max_rank'];
      context.addIssue({ code: 'custom', path, message: 'tiers 的 max_rank 需递增' });
    }),
});
export type BlueprintRankBoostConfig = z.infer<typeof blueprintGrowthRankBoostsSchema>;

export const DEFAULT_BLUEPRINT_GROWTH_RANK_BOOSTS: BlueprintRankBoostConfig = {
  tiers: [
    { max_rank: 3, multiplier: 1.8 },
    { max_rank: 10, multiplier: 1.4 },
    { max_rank: 30, multiplier: 1.15 },
  ],
};

const generationQuotaSchema = z.object({ free_quota_monthly: z.number().int().min(0) });

/** The free AI generations of each user per month. Further ones cost energy. */
export const aiGenerateConfigSchema = z.object({
  image: generationQuotaSchema,
  video: generationQuotaSchema,
  text: generationQuotaSchema,
  skit: generationQuotaSchema,
  character: generationQuotaSchema,
});
export type AiGenerateConfig = z.infer<typeof aiGenerateConfigSchema>;

/**
 * If `enabled` is true, the user prompt alternately includes the content scale for
 * `reinforce_message_count` messages and omits it for `no_reinforce_message_count` messages. The
 * system prompt always contains the basic limits.
 */
export const skitContentScaleTideSchema = z.object({
  enabled: z.boolean(),
  reinforce_message_count: z.number().int().min(1),
  no_reinforce_message_count: z.number().int().min(1),
});
export type SkitContentScaleTideConfig = z.infer<typeof skitContentScaleTideSchema>;

const positiveNumber = z.number().positive();

export const checkInRewardConfigSchema: z.ZodType<CheckInRewardConfig> = z.object({
  base_reward: positiveNumber,
  day_multipliers: z.array(positiveNumber).length(CHECK_IN_CYCLE_LENGTH),
});

export const billingExchangeConfigSchema = z.object({
  /** Multiplies the cost of a use to get its list price. */
  default_sell_coefficient: z.number().positive(),
  /** Multiplies the list price to get the price that the user pays. */
  default_discount_coefficient: z.number().positive().max(1),
  default_starting_energy: z.number().min(0).default(2),
  charge_decimal_places: z.number().int().min(0).max(6),
});
export type BillingExchangeConfig = z.infer<typeof billingExchangeConfigSchema>;

const sharedProductFields = {
  starting_energy: z.number().min(0).optional(),
  billable: z.boolean().default(true),
};

const billingProductCatalogEntrySchema = z.discriminatedUnion('billing_mode', [
  z.object({
    product_id: z.enum(BillingProductId),
    billing_mode: z.literal(ProductBillingMode.Flat),
    flat_energy: z.number().min(0),
    ...sharedProductFields,
  }),
  z.object({
    product_id: z.enum(BillingProductId),
    billing_mode: z.literal(ProductBillingMode.Usage),
    model_type: z.enum(LlmModelType),
    ...sharedProductFields,
  }),
]);
export type BillingProductCatalogEntry = z.infer<typeof billingProductCatalogEntrySchema>;

export const billingProductCatalogSchema = z.array(billingProductCatalogEntrySchema).min(1);

const ratioSchema = z.number().min(0).max(1);

export const userEarningsConfigSchema = z.object({
  rule_version: z.number().int().min(1),
  withdraw_fee_ratio: ratioSchema,
  withdraw_min_amount: z.number().int().min(1),
  creator_commission: z.object({
    enabled: z.boolean(),
    platform_overhead_ratio: ratioSchema,
    commission_ratio: ratioSchema,
    per_event_cap: z.number().min(0),
    min_per_event: z.number().min(0),
    eligible_products: z.array(z.enum(BillingProductId)).min(1),
  }),
});
export type UserEarningsConfig = z.infer<typeof userEarningsConfigSchema>;

export const DEFAULT_USER_EARNINGS_CONFIG: UserEarningsConfig = {
  rule_version: 1,
  withdraw_fee_ratio: 0,
  withdraw_min_amount: 200,
  creator_commission: {
    enabled: true,
    platform_overhead_ratio: 0.15,
    commission_ratio: 0.25,
    per_event_cap: 50,
    min_per_event: 0,
    eligible_products: [
      BillingProductId.AgentMessage,
      BillingProductId.SkitContinue,
      BillingProductId.ChatTts,
      BillingProductId.GenerateImage,
      BillingProductId.GenerateVideo,
    ],
  },
};
