import { createTurns } from '@/platform/server/createTurns';
import type { ForkSettings } from '@/shared/creation/fork-settings';
import { apiForkCustomSaveSettings } from './api';

/** A copy can be opened again, changed and saved while an earlier save is still on its way. */
const inTurn = createTurns<string>();

export function saveForkSettings(forkUserId: string, settings: ForkSettings): Promise<void> {
  return inTurn(forkUserId, () =>
    apiForkCustomSaveSettings({ params: { forkUserId }, bodyParams: { settings } }),
  );
}
