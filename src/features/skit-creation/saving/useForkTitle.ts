import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { trimText } from '@/shared/util/text';

export function useForkTitle(): string {
  return useSkitCreateStore(({ draft }) => trimText(draft.userFields.nickname)) || '修改设定';
}
