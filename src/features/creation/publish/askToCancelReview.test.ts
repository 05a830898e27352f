import type { CreationBlueprintDraft } from '@/shared/creation/blueprint';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { askToCancelReview } from './askToCancelReview';

test.each([
  ['is still in review', { pending_review_version_status: 'pending' }, false],
  ['has been rejected', { pending_review_version_status: 'rejected' }, false],
  ['has been approved', { current_version_id: 'v2' }, false],
  ['is a draft again', { current_version_id: 'v1' }, true],
])(
  'after a lost response, a version that %s (%j) counts as withdrawn: %s',
  (_, state, isWithdrawn) => {
    const switchDraft = jest.fn();
    askToCancelReview(switchDraft, { pending_review_version_id: 'v2' });
    useDialogStore.getState().options?.onConfirm?.();
    const [{ isDone }] = switchDraft.mock.calls[0];
    expect(isDone(state as CreationBlueprintDraft, true)).toBe(isWithdrawn);
  },
);
