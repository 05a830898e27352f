import { isUnanswered } from '@/platform/server/ApiClientError';

/**
 * Writes down what becomes of a text that goes to the server: `startSaving` is a draft store's. Without
 * an answer it can still arrive.
 */
export async function sendText<Answer>(
  startSaving: (() => (isSaved: boolean) => void) | undefined,
  send: () => Promise<Answer>,
  holdsText: (answer: Answer) => boolean = () => true,
): Promise<Answer> {
  const noteAnswer = startSaving?.();
  try {
    const answer = await send();
    noteAnswer?.(holdsText(answer));
    return answer;
  } catch (error) {
    const mayArrive = isUnanswered(error) && error.kind !== 'unsent';
    if (!mayArrive) noteAnswer?.(false);
    throw error;
  }
}
