import { AgentAccessPermit, AgentMode } from '@/shared/chat/sessions';
import type { BlueprintListItem } from '@/shared/works/records';
import { resolveCardBadges, WorkEntityType } from './resolveCardBadges';

const work: BlueprintListItem = {
  user_id: '1',
  nickname: '许念',
  introduction: '',
  intro_images: [],
  avatar_url: null,
  agent_mode: AgentMode.Character,
  popularity: 0,
  updated_at: 0,
  creator_nickname: null,
  blueprint_pinned_at: 1,
  access_permit: AgentAccessPermit.Public,
  current_version_id: 3,
  pending_review_version_status: null,
};

const labels = (changes: Partial<BlueprintListItem>, showMineBadges: boolean) => {
  const { left, right } = resolveCardBadges(
    { ...work, ...changes },
    {
      entityType: WorkEntityType.Agent,
      showMineBadges,
      showStatusBadge: true,
      showAccessPermitBadge: true,
    },
  );
  return [...left, ...right].map((badge) => badge.label);
};

test.each<[string, Partial<BlueprintListItem>, string[]]>([
  ['live', {}, ['公开发布', '公开', '角色']],
  ['live, but private', { access_permit: 'private' }, ['私密发布', '私密', '角色']],
  [
    'live with a newer version under review',
    { pending_review_version_status: 'pending' },
    ['审核中', '公开', '角色'],
  ],
  [
    'rejected before it was ever live',
    { pending_review_version_status: 'rejected', current_version_id: null },
    ['审核未通过', '公开', '角色'],
  ],
  ['never published', { current_version_id: null }, ['草稿', '公开', '角色']],
])('shows the owner the status of a work that is %s', (_case, changes, expected) => {
  expect(labels(changes, true)).toEqual(expected);
});

test('shows other users only whether a work is pinned', () => {
  expect(labels({ current_version_id: null }, false)).toEqual(['置顶']);
  expect(labels({ blueprint_pinned_at: null }, false)).toEqual([]);
});
