import type { ValueOf } from '@/shared/util/types';

/** Categories of the next event in a character's simulated life. */
export const PendingLifeEventCategory = {
  Nothing: 'nothing',
  Mundane: 'mundane',
  Stranger: 'stranger',
  Mood: 'mood',
  Media: 'media',
  Body: 'body',
} as const;
export type PendingLifeEventCategory = ValueOf<typeof PendingLifeEventCategory>;

export const LIFE_EVENT_CATEGORY_LABEL: Record<PendingLifeEventCategory, string> = {
  nothing: '无事发生',
  mundane: '日常琐事',
  stranger: '陌生人/怪事',
  mood: '情绪波动',
  media: '新信息刺激',
  body: '身体状态',
};
