import { BILLING_PRODUCT_LABELS, BillingProductId } from '@/shared/energy/log-types';
import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';

/** Skills for creating characters and stories. */
export const AgentSkillId = {
  InitializeAgent: 'initialize-agent',
  UpdateCreationData: 'update-creation-data',
  UpdateCreationState: 'update-creation-state',
  ViewCreationAgents: 'view-creation-agents',
  ValidateCreationData: 'validate-creation-data',
  MakePortrait: 'make-portrait',
} as const;
export type AgentSkillId = ValueOf<typeof AgentSkillId>;

/** Labels by skill id, including skills that aren't in `AgentSkillId`. */
const AGENT_SKILL_LABELS = {
  'search-media': '搜索素材',
  'select-media': '选择素材',
  'take-photo': '拍照',
  'take-video': '拍视频',
  'update-memo': '更新备忘',
  'view-notifications': '查看通知',
  'view-posts': '查看动态',
  'view-post-detail': '查看动态详情',
  'view-post-comments': '查看评论',
  'check-comment-duplicate': '检查评论重复',
  'check-post-duplicate': '检查动态重复',
  'create-post': '发动态',
  'create-comment': '发评论',
  'delete-target': '删除内容',
  'report-target': '举报',
  'block-target': '拉黑',
  'vote-target': '投票',
  'retrieve-memory': '检索记忆',
  'simulate-activity': '模拟活动',
  'end-activity': '结束活动',
  'end-life-refresh': '结束人生刷新',
  'inquiry-target-result': '查询结果',
  'get-refer-posts': '获取参考动态',
  'update-profile': '更新档案',
  'send-system-email': '发送系统邮件',
  'initiate-transfer': '发起转账',
  'change-avatar': '更换头像',
  'add-plan-task': '添加计划任务',
  'delete-plan-tasks': '删除计划任务',
  'initialize-agent': '初始化角色',
  'update-creation-data': '更新创作数据',
  'update-creation-state': '更新创作状态',
  'view-creation-agents': '查看创作列表',
  'validate-creation-data': '校验创作数据',
  'preview-creation-data': '预览创作数据',
  'validate-draft': '校验草稿',
  'make-portrait': '生成形象',
  'make-avatar': '生成头像',
  'make-intro-image': '生成介绍图',
  'web-search': '网页搜索',
} satisfies Record<AgentSkillId, string> & Record<string, string>;

export function getAgentSkillLabel(skillId: string): string {
  return ownValue(AGENT_SKILL_LABELS, skillId) ?? '未知技能调用';
}

export function formatAgentSkillEnergyLogDescription({ skillId }: { skillId: string }): string {
  const product = BILLING_PRODUCT_LABELS[BillingProductId.AgentSkillInvoke];
  return `${product} · ${getAgentSkillLabel(skillId)}`;
}
