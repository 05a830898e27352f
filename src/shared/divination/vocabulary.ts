import type { ValueOf } from '@/shared/util/types';

export const YinYang = { YIN: 'YIN', YANG: 'YANG' } as const;
export type YinYang = ValueOf<typeof YinYang>;

/** The value of a hexagram line. Old lines change into their opposite. */
export enum YaoValue {
  OLD_YIN = 6,
  YANG = 7,
  YIN = 8,
  OLD_YANG = 9,
}

export const CommentSource = {
  YI_JING: 'YI_JING',
  TUAN_CHUAN: 'TUAN_CHUAN',
  XIANG_CHUAN: 'XIANG_CHUAN',
} as const;
export type CommentSource = ValueOf<typeof CommentSource>;

export const QuestionCategory = {
  LOVE: 'LOVE',
  CAREER: 'CAREER',
  HEALTH: 'HEALTH',
  ACADEMY: 'ACADEMY',
  FINANCE: 'FINANCE',
  SPIRITUAL_EXPLORE: 'SPIRITUAL_EXPLORE',
  RELATIONSHIP: 'RELATIONSHIP',
  PERSONAL_GROWTH: 'PERSONAL_GROWTH',
  SPECIAL_EVENT: 'SPECIAL_EVENT',
  OTHER: 'OTHER',
} as const;
export type QuestionCategory = ValueOf<typeof QuestionCategory>;

export const InterpretProgress = {
  IN_PROGRESS: 'IN_PROGRESS',
  SUCCESS: 'SUCCESS',
  FAIL: 'FAIL',
  TIMEOUT: 'TIMEOUT',
} as const;
export type InterpretProgress = ValueOf<typeof InterpretProgress>;

export const INTERPRET_TASK_TIMEOUT = 300_000;
