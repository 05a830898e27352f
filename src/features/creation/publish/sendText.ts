import { isSignedOutError, isUnanswered } from '@/platform/server/ApiClientError';

/**
 * Sends a text and records the result with `startSaving` of a draft store. Without a response, the
 * save stays unanswered, because the text can still arrive.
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
    const mayArrive = isSignedOutError(error) || (isUnanswered(error) && error.kind !== 'unsent');
    if (!mayArrive) endSaving(false);
    throw error;
  }
}
