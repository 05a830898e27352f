import { router } from 'expo-router';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';

const STEP2 = 'skit-create-step2';
const STEP3 = 'skit-create-step3';

export const isSkitEditorPage = (name: string): boolean => name === STEP2 || name === STEP3;

type Stack = { routes: readonly { key: string; name: string }[] };

/** Both steps are one editor: it is in front as long as nothing but its last step lies above a page. */
export function isSkitEditorInFront(stack: Stack | undefined, key: string): boolean {
  const { routes } = stack ?? { routes: [] };
  const own = routes.findIndex((route) => route.key === key);
  return own >= 0 && routes.slice(own + 1).every(({ name }) => name === STEP3);
}

/** The address names the story from the start: a page could be loaded anew before it has done so. */
const makeParams = (forkUserId: string | null) =>
  forkUserId ? { forkUserId } : { workId: useSkitCreateStore.getState().skitUserId ?? undefined };

/** Leads back to the first step, which no longer lies beneath the last one after a reload. */
export function returnToSkitStep2(forkUserId: string | null = null): void {
  router.dismissTo({ pathname: `/${STEP2}`, params: makeParams(forkUserId) });
}

export function openSkitStep3(forkUserId: string | null = null): void {
  router.navigate({ pathname: `/${STEP3}`, params: makeParams(forkUserId) });
}
