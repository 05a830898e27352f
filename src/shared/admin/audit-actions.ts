import { trimText } from '@/shared/util/text';
import { ownValue } from '@/shared/util/values';

export const ADMIN_AUDIT_ACTION_LABELS: Readonly<Record<string, string>> = {
  'migrations.run': '执行数据库迁移',
  'agent.updateMemo': '更新 Agent 备注',
  'agent.updateNickname': '更新 Agent 昵称',
  'agent.updateNextActivityAfter': '更新 Agent 下次活动时间',
  'agent.updateListBundle': '更新 Agent 列表展示',
  'agent.updatePortrait': '更新 Agent 肖像',
  'agent.updateAvatar': '更新 Agent 头像',
  'agent.uploadReferImage': '上传 Agent 参考图',
  'confession.delete': '删除帖子',
  'confession.deleteBatch': '批量删除帖子',
  'confession.setRejected': '标记帖子违规',
  'confession.setRejectedBatch': '批量标记帖子违规',
  'comment.delete': '删除评论',
  'comment.setRejected': '标记评论违规',
  'creation-review.approve': '通过公开发布',
  'creation-review.reject': '拒绝公开发布',
  'nickname-pool.generate': '生成昵称池',
  'nickname-pool.clear': '清空昵称池',
  'user.update': '更新用户',
  'user.hardDelete': '硬删除用户',
  'user.disable': '禁用用户',
  'agent-media.understand': 'Agent 素材理解',
  'agent-media.importOne': '导入 Agent 素材',
  'agent-media.update': '更新 Agent 素材',
  'agent-media.deleteBatch': '批量删除 Agent 素材',
  'orm-cache.delete': '删除 ORM 缓存',
  'user-contact.update': '更新通讯录',
  'user-contact.purgeAgent': '物理删除 Agent 及关联',
  'content-tag.create': '创建内容标签',
  'content-tag.delete': '删除内容标签',
  'system-config.update': '更新系统配置',
  'test.moderation': '内容审核测试',
  'test.image-edit': '图像编辑测试',
  'test.image-understand': '图片理解测试',
  'test.llm-chat': 'LLM 对话测试',
  'test.invoke-trigger': '触发器调试',
  'test.sendmail': '发送邮件测试',
  'test.runLifeRefreshEval': '人生线 LLM 评测',
  'test.runChatMemorizingEval': '聊天记忆整理评测',
  'test.runSkillUsageEval': '技能识别与选用评测',
};

/** Formats an action for the audit log as its label followed by its key. */
export function formatAdminAuditAction(action: string | null | undefined): string {
  const key = trimText(action);
  if (key === '') return '-';
  return `${ownValue(ADMIN_AUDIT_ACTION_LABELS, key) ?? '后台操作'}（${key}）`;
}
