import type { InterpretProgress } from '@/shared/divination/vocabulary';

type ProgressDisplay = { text: string; color: string };

const DISPLAYS: Record<InterpretProgress, ProgressDisplay> = {
  SUCCESS: { text: '已解读', color: '#52C41A' },
  IN_PROGRESS: { text: '解读中', color: '#FA8C16' },
  FAIL: { text: '解读失败', color: '#FF4D4F' },
  TIMEOUT: { text: '解读超时', color: '#FF4D4F' },
};

/** Returns undefined if the server reports no progress. */
export const getInterpretProgressDisplay = (
  progress: InterpretProgress | null | undefined,
): ProgressDisplay | undefined => (progress ? DISPLAYS[progress] : undefined);
