import { apiClient } from '@/platform/server/apiClient';
import type { Caller } from '@/platform/server/caller';
import type { DivinationId, InterpretTask, TaskDescription } from '@/shared/divination/records';

type PlanInput = { bodyParams: { divinationId: DivinationId }; caller: Caller };

type StepInput = {
  bodyParams: {
    divinationId: DivinationId;
    action: unknown;
    /** The result of the previous step. Omitted if there was none. */
    prevResult?: unknown;
  };
  caller: Caller;
};

export function apiInterpretGetTasks({ bodyParams, caller }: PlanInput) {
  return apiClient.post<{ tasks?: InterpretTask[] | null } | null>(
    '/interpret/getTasks',
    bodyParams,
    {
      caller,
    },
  );
}

export function apiInterpretGetDesc({ bodyParams, caller }: StepInput) {
  return apiClient.post<{ description?: TaskDescription } | null>(
    '/interpret/getDesc',
    bodyParams,
    { caller },
  );
}

export function apiInterpretExecTask({ bodyParams, caller }: StepInput) {
  return apiClient.post<{ result?: unknown } | null>('/interpret/execTask', bodyParams, { caller });
}
