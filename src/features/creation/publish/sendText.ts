import { isSignedOutError, isUnanswered } from '@/platform/server/ApiClientError';

/**
 * Writes down what becomes of a text that goes to the server: `startSaving` is a draft store's. Without
 * an answer it can still arrive.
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
