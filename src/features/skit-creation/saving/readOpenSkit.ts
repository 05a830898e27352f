import { readOpenWork } from '@/features/creation/publish/readOpenWork';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';

export function readOpenSkit() {
  const { skitUserId, setSkitUserId } = useSkitCreateStore.getState();
  return readOpenWork(useSkitCreateStore, {
    targetUserId: skitUserId,
    setTargetUserId: setSkitUserId,
  });
}
