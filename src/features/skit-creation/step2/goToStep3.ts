import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { message } from '@/ui/overlays/toast/message';
import { openSkitStep3 } from '../saving/skitEditorPages';

/** Opens the last step once this one is complete; a copy keeps the opening of its original. */
export function goToStep3(forkUserId: string | null = null): void {
  const { draft } = useSkitCreateStore.getState();
  const result = forkUserId
    ? SkitDraftHelper.validateStep2CastRequired(draft)
    : SkitDraftHelper.validateStep2Required(draft);
  if (result.ok) openSkitStep3(forkUserId);
  else message.info(result.message || '请完善必填项');
}
