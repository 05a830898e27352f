import { AgentMode } from '@/shared/chat/sessions';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import type { ValueOf } from '@/shared/util/types';

export const WorkOverviewTab = {
  Intro: 'intro',
  Opening: 'opening',
  Characters: 'characters',
  Guardians: 'guardians',
  Comments: 'comments',
} as const;
export type WorkOverviewTab = ValueOf<typeof WorkOverviewTab>;

export function parseWorkTab(value: string | undefined): WorkOverviewTab | null {
  return Object.values(WorkOverviewTab).find((tab) => tab === value) ?? null;
}

export const WORK_OVERVIEW_TAB_LABELS: Record<WorkOverviewTab, string> = {
  intro: '介绍',
  opening: '开场白',
  characters: '角色',
  guardians: '守护',
  comments: '评论',
};

export function resolveVisibleTabs(agentMode?: AgentMode): WorkOverviewTab[] {
  const hidden = {
    characters: agentMode !== AgentMode.Skit,
    guardians: UNSUPPORT_FEATURES.WORK_OVERVIEW_GUARDIANS,
    comments: UNSUPPORT_FEATURES.WORK_OVERVIEW_COMMENTS,
    intro: false,
    opening: false,
  };
  return Object.values(WorkOverviewTab).filter((tab) => !hidden[tab]);
}
