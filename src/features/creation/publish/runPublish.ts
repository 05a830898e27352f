import { showFailure } from '@/platform/server/showFailure';
import { assertPublishDraft } from '@/shared/creation/publish-checks';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { sendNewest } from './assertNewest';
import { type CreationPublishResult, publishWork, type WorkToWrite } from './writeWork';

type PublishTexts = { loadingText: string; errorMessagePrefix?: string };

/**
 * Checks and publishes a draft. Returns null on failure; the caller needn't show a message then.
 */
export async function runPublish(
  work: WorkToWrite,
  { loadingText, errorMessagePrefix = '' }: PublishTexts,
): Promise<CreationPublishResult | null> {
  try {
    assertPublishDraft(work.draft);
  } catch (error) {
    message.info(error instanceof Error ? error.message : String(error));
    return null;
  }
  try {
    return await sendNewest(() => withLoading(loadingText, () => publishWork(work)));
  } catch (error) {
    showFailure(error, (reason) => `${errorMessagePrefix}${reason}`);
    return null;
  }
}
