import { useIsRunning, whileRunning } from '@/features/creation-kit/session/running';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';

const nameSave = (workKey: number) => `save skit ${workKey}`;
const namePublish = (workKey: number) => `publish skit ${workKey}`;

/** What is being written of the open story, whichever step has begun it. */
export function useSkitWrites() {
  const workKey = useSkitCreateStore((state) => state.workKey);
  return {
    savingDraft: useIsRunning(nameSave(workKey)),
    publishing: useIsRunning(namePublish(workKey)),
  };
}

export const whileSavingSkit = <T>(workKey: number, work: () => Promise<T>): Promise<T> =>
  whileRunning(nameSave(workKey), work);

export const whilePublishingSkit = <T>(workKey: number, work: () => Promise<T>): Promise<T> =>
  whileRunning(namePublish(workKey), work);
