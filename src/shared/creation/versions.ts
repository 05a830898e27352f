import { AgentAccessPermit } from '@/shared/chat/sessions';
import { dayjs } from '@/shared/dates';
import type { CreationVersionItem } from './blueprint';

/** The states that versions and works show as labels. */
export type CreationVersionMark = 'live' | 'pending' | 'public' | 'private';

export const CREATION_VERSION_MARK_LABELS: Readonly<Record<CreationVersionMark, string>> = {
  live: '当前上架',
  pending: '审核中',
  public: '公开',
  private: '私密',
};

export function getVersionMarks(item: CreationVersionItem): CreationVersionMark[] {
  if (item.is_pending_review) return ['pending'];
  if (!item.is_current_live) return [];
  switch (item.live_access_permit) {
    case AgentAccessPermit.Public:
      return ['live', 'public'];
    case AgentAccessPermit.Private:
      return ['live', 'private'];
    default:
      return ['live'];
  }
}

function versionTexts({ public_version_id, saved_at }: CreationVersionItem): string[] {
  return [`v${public_version_id}`, dayjs(saved_at).format('MM-DD HH:mm')];
}

export function formatVersionTitle(item: CreationVersionItem): string {
  return versionTexts(item).join(' · ');
}

export function formatVersionMenuItemA11yLabel(item: CreationVersionItem): string {
  const marks = getVersionMarks(item).map((mark) => CREATION_VERSION_MARK_LABELS[mark]);
  return [...versionTexts(item), ...marks].join('，');
}
