import { AgentAccessPermit, AgentMode } from '@/shared/chat/sessions';
import type { ValueOf } from '@/shared/util/types';

export const UserCenterWorksSubTab = {
  Draft: 'draft',
  Private: 'private',
  Public: 'public',
} as const;
export type UserCenterWorksSubTab = ValueOf<typeof UserCenterWorksSubTab>;

export const USER_CENTER_WORKS_SUB_TAB_ITEMS: readonly {
  key: UserCenterWorksSubTab;
  label: string;
}[] = [
  { key: UserCenterWorksSubTab.Draft, label: '草稿' },
  { key: UserCenterWorksSubTab.Private, label: '私密' },
  { key: UserCenterWorksSubTab.Public, label: '公开' },
];

export const UserCenterWorksModeFilter = {
  All: 'all',
  Character: 'character',
  Skit: 'skit',
} as const;
export type UserCenterWorksModeFilter = ValueOf<typeof UserCenterWorksModeFilter>;

export const USER_CENTER_WORKS_MODE_FILTER_DEFAULT = UserCenterWorksModeFilter.All;

export const USER_CENTER_WORKS_MODE_FILTER_ITEMS: readonly {
  key: UserCenterWorksModeFilter;
  label: string;
}[] = [
  { key: UserCenterWorksModeFilter.All, label: '全部' },
  { key: UserCenterWorksModeFilter.Character, label: '仅角色' },
  { key: UserCenterWorksModeFilter.Skit, label: '仅剧本' },
];

/** The query parameters of the works list for one tab and filter. */
export type UserCenterWorksListFilters = {
  listKind?: 'draft';
  accessPermit?: AgentAccessPermit;
  agentMode: AgentMode | 'all';
};

export function resolveUserCenterWorksAgentMode(
  modeFilter: UserCenterWorksModeFilter,
): AgentMode | 'all' {
  switch (modeFilter) {
    case UserCenterWorksModeFilter.Character:
      return AgentMode.Character;
    case UserCenterWorksModeFilter.Skit:
      return AgentMode.Skit;
    default:
      return 'all';
  }
}

export function resolveUserCenterWorksListFilters(
  subTab: UserCenterWorksSubTab,
  modeFilter: UserCenterWorksModeFilter = USER_CENTER_WORKS_MODE_FILTER_DEFAULT,
): UserCenterWorksListFilters {
  const agentMode = resolveUserCenterWorksAgentMode(modeFilter);
  switch (subTab) {
    case UserCenterWorksSubTab.Draft:
      return { listKind: 'draft', agentMode };
    case UserCenterWorksSubTab.Public:
      return { accessPermit: AgentAccessPermit.Public, agentMode };
    default:
      return { accessPermit: AgentAccessPermit.Private, agentMode };
  }
}
