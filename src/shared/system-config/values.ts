import type { z } from 'zod';
import { chineseErrors } from '@/shared/util/chineseErrors';
import { ownValue } from '@/shared/util/values';
import { SystemConfigKey } from './keys';
import {
  aiGenerateConfigSchema,
  billingExchangeConfigSchema,
  billingProductCatalogSchema,
  blueprintGrowthRankBoostsSchema,
  blueprintMockMetricGrowthIntensitiesSchema,
  checkInRewardConfigSchema,
  minSupportedClientVersionSchema,
  promotionInviteEnergyGrantSchema,
  registrationEnergyGrantSchema,
  skitContentScaleTideSchema,
  userEarningsConfigSchema,
  voiceCustomSlotQuotaDefaultSchema,
} from './schemas';

export type SystemConfigValueSpec = {
  schema: z.ZodType;
  /** Whether the stored text is the value itself or a JSON document. */
  storage: 'raw' | 'json';
  allowEmpty?: boolean;
};

const SPECS = {
  [SystemConfigKey.MinSupportedClientVersion]: raw(minSupportedClientVersionSchema),
  [SystemConfigKey.VoiceCustomSlotQuotaDefault]: raw(voiceCustomSlotQuotaDefaultSchema),
  [SystemConfigKey.BlueprintMockMetricGrowthIntensities]: json(
    blueprintMockMetricGrowthIntensitiesSchema,
  ),
  [SystemConfigKey.BlueprintGrowthRankBoosts]: json(blueprintGrowthRankBoostsSchema),
  [SystemConfigKey.RegistrationEnergyGrant]: raw(registrationEnergyGrantSchema),
  [SystemConfigKey.PromotionInviteEnergyGrant]: raw(promotionInviteEnergyGrantSchema),
  [SystemConfigKey.AiGenerate]: json(aiGenerateConfigSchema),
  [SystemConfigKey.SkitContentScaleTide]: json(skitContentScaleTideSchema),
  [SystemConfigKey.CheckInReward]: json(checkInRewardConfigSchema),
  [SystemConfigKey.BillingExchange]: json(billingExchangeConfigSchema),
  [SystemConfigKey.BillingProductCatalog]: json(billingProductCatalogSchema),
  [SystemConfigKey.UserEarnings]: json(userEarningsConfigSchema),
} satisfies Record<SystemConfigKey, SystemConfigValueSpec>;

/** The type of a key's parsed value. Unknown keys have a text. */
export type SystemConfigValue<Key extends string> = Key extends SystemConfigKey
  ? z.output<(typeof SPECS)[Key]['schema']>
  : string;

function raw<Schema extends z.ZodType>(schema: Schema) {
  return { schema, storage: 'raw' as const };
}

function json<Schema extends z.ZodType>(schema: Schema) {
  return { schema, storage: 'json' as const };
}

export function getSystemConfigValueSpec(key: string): SystemConfigValueSpec | null {
  return ownValue(SPECS, key) ?? null;
}

export function hasSystemConfigValueSchema(key: string): key is SystemConfigKey {
  return getSystemConfigValueSpec(key) !== null;
}

export function isSystemConfigAllowEmpty(key: string): boolean {
  return getSystemConfigValueSpec(key)?.allowEmpty === true;
}

export function isSystemConfigJsonStorage(key: string): boolean {
  return getSystemConfigValueSpec(key)?.storage === 'json';
}

/**
 * Returns null for an empty text if the key allows it. Throws an error with a displayable message
 * for an invalid text.
 */
export function parseSystemConfigValue<Key extends string>(
  key: Key,
  text: string,
): SystemConfigValue<Key> | null;
export function parseSystemConfigValue(key: string, text: string): unknown {
  const trimmed = text.trim();
  if (trimmed === '') {
    if (isSystemConfigAllowEmpty(key)) return null;
    throw new Error('配置值不能为空');
  }
  const spec = getSystemConfigValueSpec(key);
  if (!spec) return trimmed;
  const value = spec.storage === 'json' ? readJson(trimmed) : trimmed;
  const parsed = spec.schema.safeParse(value, { error: chineseErrors });
  if (!parsed.success) throw new Error(`配置校验失败：${describeIssues(parsed.error)}`);
  return parsed.data;
}

/** Returns the text to store. Throws the same errors as `parseSystemConfigValue`. */
export function normalizeSystemConfigValue(key: string, text: string): string {
  const value = parseSystemConfigValue(key, text);
  if (value === null) return '';
  return isSystemConfigJsonStorage(key) ? JSON.stringify(value) : String(value);
}

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    throw new Error('配置值须为合法 JSON');
  }
}

function describeIssues({ issues }: z.ZodError): string {
  return issues.map(({ path, message }) => `${path.join('.') || '根'}: ${message}`).join('；');
}
