import {
  type AgentActivityIntervalDays,
  estimateAgentActivityDailyEnergy,
} from '@/shared/generation/habit';
import type { AgentFeatureSettings } from '@/shared/social/settings';

/** Returns why the AI friends are paused, or null if there is nothing to report. */
export function resolveAgentFeatureNotice(settings: AgentFeatureSettings | undefined) {
  if (!settings?.features) return null;
  const { ai_activity, ai_life_refresh } = settings.features;
  if (settings.is_user_inactive) {
    const reason = ai_activity.block_reason ?? ai_life_refresh.block_reason ?? 'AI 能力已暂停';
    return `长期未使用：${reason}。回到 App 后将自动恢复。`;
  }
  return (settings.setup_completed && !ai_activity.effective && ai_activity.block_reason) || null;
}

export function buildAgentActivityEnergyHint({
  friendCount,
  dailyEnergy,
}: {
  friendCount: number;
  dailyEnergy?: number;
}): string {
  const rule = '注：自主活动消耗能量与 朋友数 和 频率 成正比。';
  if (friendCount <= 0) return `${rule}添加朋友后可估算每天消耗。`;
  if (dailyEnergy === undefined) return rule;
  return `${rule}按当前估算每天约 ${dailyEnergy} 能量（实际随活动内容与是否发图/视频浮动）`;
}

export function resolveEnergyHintText({
  friendCount,
  intervalDays,
}: {
  friendCount: number;
  intervalDays: AgentActivityIntervalDays | null;
}): string {
  const dailyEnergy =
    intervalDays === null ? undefined : estimateAgentActivityDailyEnergy(friendCount, intervalDays);
  return buildAgentActivityEnergyHint({ friendCount, dailyEnergy });
}
