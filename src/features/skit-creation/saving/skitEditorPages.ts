import { router } from 'expo-router';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';

const STEP2 = 'skit-create-step2';
const STEP3 = 'skit-create-step3';

export const isSkitEditorPage = (name: string): boolean => name === STEP2 || name === STEP3;

type Stack = { routes: readonly { key: string; name: string }[] };

/**
 * Returns whether the editor page with this `key` is in front, or covered only by the editor's last
 * step.
 */
export function isSkitEditorInFront(stack: Stack | undefined, key: string): boolean {
  const { routes } = stack ?? { routes: [] };
  const ownIndex = routes.findIndex((route) => route.key === key);
  return ownIndex >= 0 && routes.slice(ownIndex + 1).every(({ name }) => name === STEP3);
}

/** Includes the story's id, because the page may be reloaded before it adds the id to its URL. */
const makeParams = (forkUserId: string | null) =>
  forkUserId ? { forkUserId } : { workId: useSkitCreateStore.getState().skitUserId ?? undefined };

/** Returns to the first step, or opens it if it isn't in the stack, for example after a reload. */
export function returnToSkitStep2(forkUserId: string | null = null): void {
  router.dismissTo({ pathname: `/${STEP2}`, params: makeParams(forkUserId) });
}

export function openSkitStep3(forkUserId: string | null = null): void {
  router.navigate({ pathname: `/${STEP3}`, params: makeParams(forkUserId) });
}
