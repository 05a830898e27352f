import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { message } from '@/ui/overlays/toast/message';
import { openSkitStep3 } from '../saving/skitEditorPages';

/**
 * Opens the last step if the first one is complete. Only the user's own story needs an opening
 * text, because the settings of a copy don't contain one.
 */
export function goToStep3(forkUserId: string | null = null): void {
  const { draft } = useSkitCreateStore.getState();
  const result = forkUserId
    ? SkitDraftHelper.validateStep2CastRequired(draft)
    : SkitDraftHelper.validateStep2Required(draft);
  if (result.ok) openSkitStep3(forkUserId);
  else message.info(result.message || '请完善必填项');
}
