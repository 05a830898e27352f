import { useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { assertPublishDraft } from '@/shared/creation/publish-checks';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { type CreationPublishResult, publishWork, type WorkToWrite } from './writeWork';

type PublishTexts = { loadingText: string; errorMessagePrefix?: string };

/** Checks and publishes a draft; null when it wasn't published, which the user has been told. */
export function useCreationPublish({ loadingText, errorMessagePrefix = '' }: PublishTexts) {
  const [submitting, setSubmitting] = useState(false);
  const guard = usePressGuard();

  const publish = async (work: WorkToWrite): Promise<CreationPublishResult | null> => {
    try {
      assertPublishDraft(work.draft);
    } catch (error) {
      message.info(error instanceof Error ? error.message : String(error));
      return null;
    }
    setSubmitting(true);
    try {
      return await withLoading(loadingText, () => publishWork(work));
    } catch (error) {
      showFailure(errorMessagePrefix, error);
      return null;
    } finally {
      setSubmitting(false);
    }
  };

  const handlePublish = async (work: WorkToWrite): Promise<CreationPublishResult | null> => {
    let result: CreationPublishResult | null = null;
    await guard(async () => {
      result = await publish(work);
    });
    return result;
  };
  return { submitting, handlePublish };
}
