import type { AgentFeatureSettings } from '@/shared/social/settings';
import { resolveAgentFeatureNotice, resolveEnergyHintText } from './agentFeatureTexts';

const settings = (
  changes: Partial<AgentFeatureSettings>,
  activityReason: string | null = null,
  lifeReason: string | null = null,
): AgentFeatureSettings => ({
  setup_completed: true,
  is_user_inactive: false,
  inactive_days: 7,
  energy_estimate: { friend_count: 1 },
  features: {
    ai_activity: {
      enabled: true,
      post_interval_days: 3,
      effective: activityReason === null,
      block_reason: activityReason,
    },
    ai_life_refresh: { enabled: true, block_reason: lifeReason },
  },
  ...changes,
});

test.each([
  [undefined, null],
  [settings({}, null, '人生线已暂停'), null],
  [settings({}, '能量不足'), '能量不足'],
  [settings({ setup_completed: false }, '能量不足'), null],
  [
    settings({ is_user_inactive: true }, null, '人生线已暂停'),
    '长期未使用：人生线已暂停。回到 App 后将自动恢复。',
  ],
  [settings({ is_user_inactive: true }), '长期未使用：AI 能力已暂停。回到 App 后将自动恢复。'],
])('returns why the AI friends are paused, or null (%#)', (given, notice) => {
  expect(resolveAgentFeatureNotice(given)).toBe(notice);
});

test.each([
  [0, 3, '添加朋友后可估算每天消耗。'],
  [2, null, '频率 成正比。'],
  [2, 3, '每天约 27 能量（实际随活动内容与是否发图/视频浮动）'],
] as const)(
  'with %s friends and posts every %s days, the hint ends with "%s"',
  (friendCount, intervalDays, end) => {
    expect(resolveEnergyHintText({ friendCount, intervalDays }).endsWith(end)).toBe(true);
  },
);
