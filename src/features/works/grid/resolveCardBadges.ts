import { AgentAccessPermit } from '@/shared/chat/sessions';
import { PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import type { ValueOf } from '@/shared/util/types';
import type { BlueprintListItem } from '@/shared/works/records';

export const WorkEntityType = { Agent: 'agent', Skit: 'skit' } as const;
export type WorkEntityType = ValueOf<typeof WorkEntityType>;

export type BadgeLook = 'plain' | 'pinned' | 'pending' | 'rejected' | WorkEntityType;
export type CardBadge = { label: string; look: BadgeLook };

type CardBadgeOptions = {
  entityType: WorkEntityType;
  /** For the list of the user's own works. */
  showMineBadges: boolean;
  showStatusBadge: boolean;
  showAccessPermitBadge: boolean;
};

/** Returns the badges at the top of a card. */
export function resolveCardBadges(
  work: BlueprintListItem,
  { entityType, showMineBadges, showStatusBadge, showAccessPermitBadge }: CardBadgeOptions,
): { left: CardBadge[]; right: CardBadge[] } {
  if (!showMineBadges) {
    return { left: work.blueprint_pinned_at ? [{ label: '置顶', look: 'pinned' }] : [], right: [] };
  }
  const left: CardBadge[] = [];
  if (showStatusBadge) left.push(resolveStatusBadge(work));
  if (showAccessPermitBadge) left.push({ label: isPublic(work) ? '公开' : '私密', look: 'plain' });
  const kind = entityType === WorkEntityType.Skit ? '剧本' : '角色';
  return { left, right: [{ label: kind, look: entityType }] };
}

function resolveStatusBadge(work: BlueprintListItem): CardBadge {
  switch (work.pending_review_version_status) {
    case PendingReviewVersionStatus.Pending:
      return { label: '审核中', look: 'pending' };
    case PendingReviewVersionStatus.Rejected:
      return { label: '审核未通过', look: 'rejected' };
    default:
      if (work.current_version_id == null) return { label: '草稿', look: 'plain' };
      return { label: isPublic(work) ? '公开发布' : '私密发布', look: 'plain' };
  }
}

function isPublic(work: BlueprintListItem): boolean {
  return work.access_permit === AgentAccessPermit.Public;
}
