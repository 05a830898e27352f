import { create, useStore } from 'zustand';
import { captureOpening, type DraftSource } from '@/features/creation-kit/session/captureOpening';
import { isKnownText } from '@/features/creation-kit/stores/draftTexts';
import { isUnclear } from '@/platform/server/ApiClientError';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import { makeQuietOptions, type ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';
import type { CreationBlueprintDraft } from '@/shared/creation/blueprint';
import type { CreationDraft } from '@/shared/creation/types';
import { message } from '@/ui/overlays/toast/message';
import { apiCreationGetDraft, type OfWork } from './api';
import { renewPublishMeta } from './useCreationPublishMeta';
import { queueWrite } from './writeWork';

type DraftSwitch = {
  /** Makes the server replace the saved draft. */
  send: (target: OfWork, options: ApiCallOptions<unknown>) => Promise<void>;
  /**
   * After a lost response, returns whether the server has replaced the saved draft. `isNewDraft` is
   * true if this device didn't know the server's current draft when the switch began, neither as
   * `saved` nor as an unanswered save.
   */
  isDone: (work: CreationBlueprintDraft, isNewDraft: boolean) => boolean;
  busyText: string;
  successText: string;
  failurePrefix?: string;
};

export type SwitchDraft = (wanted: DraftSwitch) => Promise<void>;

export type SwitchProgress = {
  busyText: string;
  /**
   * Retries. Set if the new draft failed to load, or if it is unknown whether the server has
   * replaced the draft.
   */
  loadAgain?: () => void;
  /**
   * The draft store's `saved` text at the time of the failure. Once the store holds a new `saved`
   * object, the draft has been reloaded, and the editor is unlocked.
   */
  saved?: CreationDraft;
};

/**
 * The progress of each switch, by `opening` number. Both steps of a story editor share it, and so
 * does a reopened page.
 */
const useProgressStore = create<{ [opening: number]: SwitchProgress | undefined }>()(() => ({}));

export type SwitchOptions = {
  store: DraftSource;
  targetUserId: string | null;
  onLoaded: (work: CreationBlueprintDraft, targetUserId: string) => void;
};

/**
 * Sends requests that replace the saved draft on the server. While `progress` is set, the editor
 * must not accept text, because the new draft would replace it. It must not save either, because
 * that would overwrite the new draft.
 */
export function useDraftSwitch({ store, targetUserId, onLoaded }: SwitchOptions) {
  const currentOpening = useStore(store, ({ opening }) => opening);
  const storedProgress = useProgressStore((all) => all[currentOpening]);
  const savedNow = useStore(store, ({ saved }) => saved);
  const progress =
    storedProgress?.loadAgain && storedProgress.saved !== savedNow ? undefined : storedProgress;

  const switchDraft: SwitchDraft = async (wanted) => {
    const { send, isDone, busyText, successText, failurePrefix = '' } = wanted;
    const before = store.getState();
    const { opening, workKey } = before;
    if (!targetUserId || useProgressStore.getState()[opening]) return;
    const target: OfWork = { params: { targetUserId } };
    const isSameOpening = captureOpening(store);
    const setProgress = (now?: SwitchProgress) => useProgressStore.setState({ [opening]: now });

    const isReplaced = async (options: ReadOptions) => {
      const current = await apiCreationGetDraft(target, options);
      return isDone(current, !isKnownText(before, current.draft));
    };
    const renew = () => renewPublishMeta(targetUserId);
    let isSent = false;
    const run = async () => {
      setProgress({ busyText });
      let loaded: CreationBlueprintDraft;
      try {
        const options = { silentError: true, ifLost: isReplaced };
        // Waits for a running save, which must not arrive after this request.
        if (!isSent) await queueWrite(workKey, () => send(target, options));
        isSent = true;
        loaded = await apiCreationGetDraft(target, makeQuietOptions());
      } catch (error) {
        if (isSent || isUnclear(error)) {
          const loadAgain = () => void run().then(renew);
          setProgress({ busyText, loadAgain, saved: store.getState().saved });
          return;
        }
        setProgress();
        if (isSameOpening()) showFailure(error, (reason) => `${failurePrefix}${reason}`);
        return;
      }
      setProgress();
      if (!isSameOpening()) return;
      onLoaded(loaded, targetUserId);
      message.success(successText);
    };
    await run();
    void renew();
  };
  return { progress, switchDraft };
}
