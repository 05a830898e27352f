import { useQuery } from '@tanstack/react-query';
import { useLayoutEffect } from 'react';
import { assertFound } from '@/platform/server/ApiClientError';
import type { DivinationId } from '@/shared/divination/records';
import { InterpretProgress } from '@/shared/divination/vocabulary';
import { apiDivinationsGetById } from '../session/api';
import { ensureInterpretation, hasContent, useInterpretationRuns } from './interpretationRuns';

/** Loads a divination. Starts the interpretation if only the hexagram exists. */
export function useDivination(divinationId: DivinationId) {
  const { data, error, isFetching, dataUpdatedAt, refetch } = useQuery({
    queryKey: ['divination', divinationId],
    queryFn: async () => {
      const divination = await apiDivinationsGetById({ params: { divinationId } });
      assertFound(divination, `未找到占卜记录（ID：${divinationId}）`);
      return divination;
    },
    // Discards the divination when the page closes, so that the next visit doesn't show old data.
    gcTime: 0,
  });
  const run = useInterpretationRuns((runs) => runs[divinationId]);
  const isInterpreted = data?.interpret_progress === InterpretProgress.SUCCESS;
  const needsRun = Boolean(data?.hexagram_result) && !isInterpreted;

  // A layout effect, because otherwise the page would briefly show that there is no interpretation.
  useLayoutEffect(() => {
    if (needsRun && dataUpdatedAt) void ensureInterpretation(divinationId);
  }, [needsRun, dataUpdatedAt, divinationId]);

  const stored = isInterpreted && hasContent(data.interpret_result) ? data.interpret_result : null;
  return {
    divination: data,
    error,
    isLoading: isFetching,
    reload: () => void refetch(),
    run,
    result: run?.result ?? stored,
  };
}
