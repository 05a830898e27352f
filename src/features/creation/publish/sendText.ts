import { isSignedOutError, isTechnicalFailure } from '@/platform/server/ApiClientError';

/**
 * Sends a text and records the result with `startSaving`. A failed save stays in `unansweredSaves`
 * if it may still take effect.
 */
export async function sendText<Result>(
  startSaving: () => (isSaved: boolean) => void,
  send: () => Promise<Result>,
  isTextSaved: (response: Result) => boolean = () => true,
): Promise<Result> {
  const endSaving = startSaving();
  try {
    const response = await send();
    endSaving(isTextSaved(response));
    return response;
  } catch (error) {
    const mayArrive =
      isSignedOutError(error) || (isTechnicalFailure(error) && error.kind !== 'unsent');
    if (!mayArrive) endSaving(false);
    throw error;
  }
}
