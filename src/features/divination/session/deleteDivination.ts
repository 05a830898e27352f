import type { DivinationId } from '@/shared/divination/records';
import { apiDivinationsDelete, apiDivinationsGetById } from './api';
import { useDivinationStore } from './useDivinationStore';

/** Also ends the current session if it belongs to the deleted divination. */
export async function deleteDivination(divinationId: DivinationId): Promise<void> {
  const params = { divinationId };
  await apiDivinationsDelete(
    { params },
    { isDone: async (options) => (await apiDivinationsGetById({ params }, options)) === null },
  );
  const { currentSession, endSession } = useDivinationStore.getState();
  if (String(currentSession?.divinationId) === String(divinationId)) endSession();
}
