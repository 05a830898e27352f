import { create } from 'zustand';
import { lightImpact } from '@/platform/device/haptics';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { type Caller, readCaller } from '@/platform/server/caller';
import { showFailure } from '@/platform/server/showFailure';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import type {
  DivinationId,
  InterpretResult,
  InterpretTask,
  TaskDescription,
} from '@/shared/divination/records';
import { isTrimmedEmpty } from '@/shared/util/text';
import { message } from '@/ui/overlays/toast/message';
import { apiInterpretExecTask, apiInterpretGetDesc, apiInterpretGetTasks } from './api';

export type InterpretStep = {
  description?: TaskDescription | null;
  state: 'idle' | 'pending' | 'resolved' | 'rejected';
  /** Set if `state` is `rejected`. */
  error?: string;
};

export type InterpretRun = {
  isRunning: boolean;
  /** Why the plan couldn't be loaded. */
  planError?: string;
  plan?: InterpretTask[];
  /** Missing until the plan has loaded. */
  steps?: InterpretStep[];
  result?: InterpretResult;
};

/**
 * Interpretations by divination id. They continue after their page closes, and a reopened page
 * joins them instead of starting a second one.
 */
export const useInterpretationRuns = create<Record<string, InterpretRun>>()(() => ({}));
registerOtherUserReset(() => useInterpretationRuns.setState({}, true));

const readRun = (id: DivinationId) => useInterpretationRuns.getState()[id];

export function hasContent(result: InterpretResult | null | undefined): result is InterpretResult {
  if (!result) return false;
  const { interpretation, conclusion, advice } = result;
  return ![interpretation, conclusion, advice].every(isTrimmedEmpty);
}

/**
 * Loads a new plan and starts the interpretation. Does nothing if an interpretation is running or
 * has succeeded.
 */
export async function ensureInterpretation(divinationId: DivinationId): Promise<void> {
  if (!readRun(divinationId)?.result) await run(divinationId);
}

/** Starts again from the first step, with the same plan if it has loaded. */
export async function retryInterpretation(divinationId: DivinationId): Promise<void> {
  await run(divinationId, readRun(divinationId)?.plan);
}

async function run(divinationId: DivinationId, knownPlan?: InterpretTask[]): Promise<void> {
  if (readRun(divinationId)?.isRunning) return;
  const caller = readCaller();
  const update = openRun(divinationId);
  try {
    const plan = knownPlan ?? (await fetchPlan(divinationId, caller));
    if (update({ plan })) await runSteps(divinationId, { plan, caller, update });
  } catch (error) {
    update(isSignedOutError(error) ? null : { isRunning: false, planError: describe(error) });
  }
}

/**
 * Updates the run, or removes it if `changes` is null. Returns false if the run has already been
 * replaced or removed.
 */
type Update = (changes: Partial<InterpretRun> | null) => boolean;

function openRun(divinationId: DivinationId): Update {
  let mine: InterpretRun = { isRunning: true };
  useInterpretationRuns.setState({ [divinationId]: mine });
  return (changes) => {
    const { [divinationId]: current, ...others } = useInterpretationRuns.getState();
    if (current !== mine) return false;
    mine = { ...mine, ...changes };
    useInterpretationRuns.setState(changes ? { ...others, [divinationId]: mine } : others, true);
    return true;
  };
}

async function fetchPlan(divinationId: DivinationId, caller: Caller): Promise<InterpretTask[]> {
  const response = await apiInterpretGetTasks({ bodyParams: { divinationId }, caller });
  if (!response?.tasks?.length) throw new Error('Failed to get interpretation tasks');
  return response.tasks;
}

type StepsInput = { plan: InterpretTask[]; caller: Caller; update: Update };

/** Runs the steps in order and passes each one the previous result. */
async function runSteps(
  divinationId: DivinationId,
  { plan, caller, update }: StepsInput,
): Promise<void> {
  let steps: InterpretStep[] = plan.map(({ description }) => ({ description, state: 'idle' }));
  const updateStep = (index: number, changes: Partial<InterpretStep>, isRunning = true) => {
    steps = steps.map((step, i) => (i === index ? { ...step, ...changes } : step));
    return update({ steps, isRunning });
  };

  let prevResult: unknown;
  for (const [index, { action, descriptionAsync }] of plan.entries()) {
    if (!updateStep(index, { state: 'pending' })) return;
    const input = {
      bodyParams: { divinationId, action, prevResult: prevResult ?? undefined },
      caller,
    };
    try {
      const description = descriptionAsync && (await apiInterpretGetDesc(input))?.description;
      if (description && !updateStep(index, { description })) return;
      prevResult = (await apiInterpretExecTask(input))?.result;
    } catch (error) {
      // Rethrown, so that the run is removed and starts from scratch when its owner signs in again.
      if (isSignedOutError(error)) throw error;
      if (!updateStep(index, { state: 'rejected', error: describe(error) }, false)) return;
      lightImpact();
      showFailure(error, (reason) => `解读报告生成失败：${reason}`);
      return;
    }
    if (!updateStep(index, { state: 'resolved' })) return;
  }

  // The last step returns the interpretation.
  const result = prevResult as InterpretResult | null | undefined;
  const isWritten = hasContent(result);
  update({ isRunning: false, ...(isWritten && { result }) });
  lightImpact();
  if (isWritten) message.success('解读报告已生成');
  else message.warning('解读报告生成失败：无返回结果');
}

const describe = (error: unknown): string =>
  error instanceof Error ? error.message : String(error);
