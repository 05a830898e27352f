import type { ValueOf } from '@/shared/util/types';
import { ownValue, toFiniteNumberOrNull } from '@/shared/util/values';

export const BillingMeterKind = {
  TokenPair: 'token_pair',
  Tokens: 'tokens',
  Characters: 'characters',
  Images: 'images',
  Seconds: 'seconds',
  Voices: 'voices',
} as const;
export type BillingMeterKind = ValueOf<typeof BillingMeterKind>;

export type TokenMeterKind = 'token_pair' | 'tokens';
export type QuantityMeterKind = Exclude<BillingMeterKind, TokenMeterKind>;

/** The unrounded usage of one AI call, in the units of the model's meter. */
export type UsageSnapshot =
  | { meter: 'token_pair'; input_tokens?: number; output_tokens?: number }
  | { meter: 'tokens'; total_tokens?: number }
  | { meter: QuantityMeterKind; quantity?: number };

type ReportedCount = number | string | null;

/** The usage that a vendor reports for one call. */
export type ProviderUsage = {
  video_seconds?: ReportedCount;
  total_tokens?: ReportedCount;
  completion_tokens?: ReportedCount;
};

export const VIDEO_PREVIEW_TOKENS_PER_SECOND = 20000;
export const VIDEO_PREVIEW_DEFAULT_DURATION_SEC = 5;

export function isMillionTokenMeter(meter: string): meter is TokenMeterKind {
  return meter === BillingMeterKind.TokenPair || meter === BillingMeterKind.Tokens;
}

export function tokensUsageSnapshot(total_tokens: number): UsageSnapshot {
  return { meter: BillingMeterKind.Tokens, total_tokens };
}

export function secondsUsageSnapshot(quantity: number): UsageSnapshot {
  return { meter: BillingMeterKind.Seconds, quantity };
}

function firstPositiveFinite(...candidates: (ReportedCount | undefined)[]): number | null {
  return candidates.map(toFiniteNumberOrNull).find((count) => count !== null && count > 0) ?? null;
}

export function pickVideoSecondsFromProviderUsage(
  usage: ProviderUsage | null | undefined,
): number | null {
  return firstPositiveFinite(usage?.video_seconds);
}

export function pickTotalTokensFromProviderUsage(
  usage: ProviderUsage | null | undefined,
): number | null {
  return firstPositiveFinite(usage?.total_tokens, usage?.completion_tokens);
}

export function videoUsageSnapshotFromProviderUsage({
  usage,
  meter_kind,
}: {
  usage: ProviderUsage | null | undefined;
  meter_kind: string;
}): UsageSnapshot {
  if (!usage) throw new Error('视频用量缺失，无法结算');
  if (meter_kind === BillingMeterKind.Seconds) {
    const seconds = pickVideoSecondsFromProviderUsage(usage);
    if (seconds === null) throw new Error('视频用量缺少秒数，无法结算');
    return secondsUsageSnapshot(seconds);
  }
  if (meter_kind !== BillingMeterKind.Tokens) {
    throw new Error(`视频模型计量不支持：${meter_kind}`);
  }
  const tokens = pickTotalTokensFromProviderUsage(usage);
  if (tokens === null) throw new Error('视频用量缺少 token，无法结算');
  return tokensUsageSnapshot(tokens);
}

const TYPICAL_USAGE: Record<BillingMeterKind, UsageSnapshot> = {
  images: { meter: 'images', quantity: 1 },
  seconds: secondsUsageSnapshot(VIDEO_PREVIEW_DEFAULT_DURATION_SEC),
  tokens: tokensUsageSnapshot(VIDEO_PREVIEW_TOKENS_PER_SECOND * VIDEO_PREVIEW_DEFAULT_DURATION_SEC),
  token_pair: { meter: 'token_pair', input_tokens: 10000, output_tokens: 1000 },
  characters: { meter: 'characters', quantity: 90 },
  voices: { meter: 'voices', quantity: 1 },
};

/** Returns the usage of a typical call, for price previews. */
export function typicalPreviewUsageForMeter(meter: string): UsageSnapshot {
  const usage = ownValue(TYPICAL_USAGE, meter);
  if (!usage) throw new Error(`不支持的试算计量: ${meter}`);
  return usage;
}
