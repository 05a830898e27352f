import type { ValueOf } from '@/shared/util/types';

export const LIFE_REFRESH_EVAL_MINUTES_PER_ROUND = 10;
export const CHAT_MEMORIZING_EVAL_ESTIMATED_MINUTES = 3;
export const SKILL_USAGE_EVAL_ESTIMATED_MINUTES_PER_SCENARIO = 2;

/** The reason why the test of a single model failed. */
export const LlmModelTestErrorCode = {
  ModelNotFound: 'model_not_found',
  /** There is no test for models of this type. */
  TypeNotImplemented: 'type_not_implemented',
  UpstreamFailed: 'upstream_failed',
} as const;
export type LlmModelTestErrorCode = ValueOf<typeof LlmModelTestErrorCode>;

export function estimateLifeRefreshEvalDurationMinutes({
  dryRun,
  refreshRounds,
}: {
  dryRun: boolean;
  refreshRounds: number;
}): number {
  if (dryRun) return 1;
  return Math.max(1, Math.floor(refreshRounds)) * LIFE_REFRESH_EVAL_MINUTES_PER_ROUND;
}

export function formatLifeRefreshEvalDurationHint(minutes: number): string {
  if (minutes < 60) return `约 ${minutes} 分钟`;
  const hours = `约 ${Math.floor(minutes / 60)} 小时`;
  const rest = minutes % 60;
  return rest === 0 ? hours : `${hours} ${rest} 分钟`;
}

export function resolveTierFromScore(score: number): string {
  if (score < 40) return '不可用';
  if (score < 60) return '及格';
  return score < 80 ? '良好' : '优秀';
}
