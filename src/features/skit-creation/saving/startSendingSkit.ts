import { startSending } from '@/features/creation/publish/startSending';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';

export function startSendingSkit() {
  const state = useSkitCreateStore.getState();
  return startSending({
    state,
    targetUserId: state.skitUserId,
    setTargetUserId: state.setSkitUserId,
  });
}
