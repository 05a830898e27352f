import type { ChatSessionPeer } from '@/shared/chat/session-info';
import { AgentMode } from '@/shared/chat/sessions';
import { FORK_UPGRADE_LOSE_CUSTOM_HINT } from '@/shared/creation/hints';

export function nameForkKind(agentMode: AgentMode | undefined): string {
  return agentMode === AgentMode.Skit ? '剧本' : '角色';
}

export function nameForkTargetVersion(isPendingReview: boolean | undefined): string {
  return isPendingReview ? '审核中版本' : '最新发布版本';
}

/** Uses the date in the device's time zone. */
export function formatForkUpgradeSubtext(
  targetAt: number,
  publicVersionId: number | null | undefined,
  pendingReview: boolean | undefined,
): string {
  const time = new Date(targetAt);
  const date = `${time.getFullYear()}年${time.getMonth() + 1}月${time.getDate()}日`;
  const version = publicVersionId ? `v${publicVersionId}` : '';
  return pendingReview
    ? `该作品有新的审核中版本: ${version}（${date}提交）`
    : `该作品有新版本: ${version}（${date}发布）`;
}

export function describeForkUpgradeQuestion({
  agent_mode,
  upgrade_target_is_pending_review,
  fork_last_edited_at,
}: ChatSessionPeer): { title: string; content: string } {
  const kind = nameForkKind(agent_mode);
  const version = nameForkTargetVersion(upgrade_target_is_pending_review);
  return {
    title: `确认升级该${kind}？`,
    content: fork_last_edited_at
      ? FORK_UPGRADE_LOSE_CUSTOM_HINT
      : `升级后，原${kind}设定、介绍与外观等会与作者${version}一致；聊天记录保留，但体验可能与升级前不同。`,
  };
}
