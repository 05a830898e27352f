import { router } from 'expo-router';
import { findFirstRegistRoute } from '@/features/auth/registration/registRoutes';
import { useRegistrationStore } from '@/features/auth/registration/useRegistrationStore';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { isRegistInfoComplete } from '@/shared/account/registration';

export const DIVINATION_ASK_ROUTE = '/ask';

/** Opens the question page. Users with an incomplete registration complete it first. */
export function navigateToDivinationAsk(): void {
  const missRegistFields = useGlobalAuthStore.getState().authData?.missRegistFields ?? [];
  if (isRegistInfoComplete(missRegistFields)) {
    router.navigate(DIVINATION_ASK_ROUTE);
    return;
  }
  const { clearRegistInfo, setPendingRoute } = useRegistrationStore.getState();
  clearRegistInfo();
  setPendingRoute(DIVINATION_ASK_ROUTE);
  router.navigate(findFirstRegistRoute({ missRegistFields, localRegistInfo: {} }));
}
