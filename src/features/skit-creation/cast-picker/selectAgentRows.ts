import { buildWorksCursor } from '@/features/works/worksPaging';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { AgentAccessPermit } from '@/shared/chat/sessions';
import { trimText } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';
import { DiscoveryListSort } from '@/shared/works/lists';
import type { BlueprintListItem } from '@/shared/works/records';

export const SelectCharacterTab = { Chatted: 'chatted', Mine: 'mine', Public: 'public' } as const;
export type SelectCharacterTab = ValueOf<typeof SelectCharacterTab>;

export type AgentRowAction = 'edit' | 'delete' | 'info' | 'profile';

/** A character in the cast picker. */
export type SelectAgentRow = {
  /** For a character from a chat, the id of the viewer's own copy. */
  user_id: string;
  name: string;
  avatar_uri: string | null;
  subtitle: string;
  actions: readonly AgentRowAction[];
  alreadyBound: boolean;
  /** The cursor for the rows after this one. */
  cursor: string;
};

const getDisplayName = (nickname: string | null) => trimText(nickname) || '未命名角色';

export function rowFromSession(session: ChatSessionListItem): SelectAgentRow {
  return {
    user_id: String(session.toUserId),
    name: getDisplayName(session.nickname),
    avatar_uri: session.avatar_url,
    subtitle: '微聊中的我聊过的角色',
    actions: ['info'],
    alreadyBound: false,
    cursor: String(session.lastTime ?? 0),
  };
}

export function rowFromOwnWork(work: BlueprintListItem): SelectAgentRow {
  return {
    ...rowFromWork(work),
    subtitle: work.access_permit === AgentAccessPermit.Public ? '公开' : '仅自己可见',
    actions: ['edit', 'delete', 'info'],
    cursor: buildWorksCursor(work, DiscoveryListSort.Newest),
  };
}

export function rowFromPublicWork(work: BlueprintListItem): SelectAgentRow {
  return {
    ...rowFromWork(work),
    subtitle: `@${trimText(work.creator_nickname) || '未知用户'}`,
    actions: ['profile'],
    cursor: buildWorksCursor(work, DiscoveryListSort.Recommended),
  };
}

function rowFromWork({ user_id, nickname, avatar_url }: BlueprintListItem) {
  return {
    user_id: String(user_id),
    name: getDisplayName(nickname),
    avatar_uri: avatar_url,
    alreadyBound: false,
  };
}

export function markBoundRows(
  rows: SelectAgentRow[],
  boundAgentIds: ReadonlySet<string>,
): SelectAgentRow[] {
  return rows.map((row) =>
    boundAgentIds.has(row.user_id) ? { ...row, alreadyBound: true, subtitle: '已加入参演' } : row,
  );
}
