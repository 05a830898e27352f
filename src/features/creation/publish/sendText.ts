import { isSignedOutError, isUnanswered } from '@/platform/server/ApiClientError';

/**
 * Sends a text and records the result with `startSaving` of a draft store. Without a response, the
 * save stays unanswered, because the text can still arrive.
 */
export async function sendText<Answer>(
  startSaving: () => (isSaved: boolean) => void,
  send: () => Promise<Answer>,
  holdsText: (answer: Answer) => boolean = () => true,
): Promise<Answer> {
  const endSaving = startSaving();
  try {
    const answer = await send();
    endSaving(holdsText(answer));
    return answer;
  } catch (error) {
    const mayArrive = isSignedOutError(error) || (isUnanswered(error) && error.kind !== 'unsent');
    if (!mayArrive) endSaving(false);
    throw error;
  }
}
