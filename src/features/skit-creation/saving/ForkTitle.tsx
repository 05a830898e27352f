import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { trimText } from '@/shared/util/text';

/** A separate component, so that typing the title doesn't render the whole page again. */
export function ForkTitle() {
  return useSkitCreateStore(({ draft }) => trimText(draft.userFields.nickname)) || '修改设定';
}
