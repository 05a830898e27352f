import { useQuery } from '@tanstack/react-query';
import { useLayoutEffect } from 'react';
import { assertFound } from '@/platform/server/ApiClientError';
import type { DivinationId } from '@/shared/divination/records';
import { InterpretProgress } from '@/shared/divination/vocabulary';
import { apiDivinationsGetById } from '../session/api';
import { hasContent, joinInterpretation, useInterpretationRuns } from './interpretationRuns';

/** One divination with its interpretation, which begins by itself once the hexagram is there. */
export function useDivination(divinationId: DivinationId) {
  const { data, error, isFetching, dataUpdatedAt, refetch } = useQuery({
    queryKey: ['divination', divinationId],
    queryFn: async () => {
      const divination = await apiDivinationsGetById({ params: { divinationId } });
      assertFound(divination, `未找到占卜记录（ID：${divinationId}）`);
      return divination;
    },
    // Each visit sees how far the interpretation has come meanwhile.
    gcTime: 0,
  });
  const run = useInterpretationRuns((runs) => runs[divinationId]);
  const isInterpreted = data?.interpret_progress === InterpretProgress.SUCCESS;
  const needsRun = Boolean(data?.hexagram_result) && !isInterpreted;

  // Before anything is drawn, or the page would show for a moment that nothing has come of it.
  useLayoutEffect(() => {
    if (needsRun && dataUpdatedAt) void joinInterpretation(divinationId);
  }, [needsRun, dataUpdatedAt, divinationId]);

  const stored = isInterpreted && hasContent(data.interpret_result) ? data.interpret_result : null;
  return {
    divination: data,
    error,
    isReading: isFetching,
    reload: () => void refetch(),
    run,
    result: run?.result ?? stored,
  };
}
