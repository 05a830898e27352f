import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { trimText } from '@/shared/util/text';

/** A text of its own, so that typing the title draws nothing else of the page. */
export function ForkTitle() {
  return useSkitCreateStore(({ draft }) => trimText(draft.userFields.nickname)) || '修改设定';
}
