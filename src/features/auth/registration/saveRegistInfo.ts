import type { Href } from 'expo-router';
import { trackReport } from '@/platform/analytics/track';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { resolveMissRegistFields } from '@/shared/account/registration';
import { AnalyticsEventName } from '@/shared/analytics/events';
import { resolveRegistSaveRedirect } from './registRoutes';
import { type RegistInfo, useRegistrationStore } from './useRegistrationStore';

const readAuthData = () => useGlobalAuthStore.getState().authData;

/** Saves the answers on the server and returns the next page. Keeps the answers if this fails. */
export async function saveRegistInfo(
  updateUser: (registInfo: RegistInfo) => Promise<void>,
): Promise<Href> {
  const { registInfo, pendingRoute, clearRegistInfo, consumePendingRoute } =
    useRegistrationStore.getState();
  await updateUser(registInfo);
  await UserAuthService.refresh();

  const missRegistFields = resolveMissRegistFields(readAuthData()?.missRegistFields);
  const { route, shouldConsumePendingRoute } = resolveRegistSaveRedirect({
    missRegistFields,
    pendingRoute,
    fallbackRoute: ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL,
  });
  clearRegistInfo();
  if (shouldConsumePendingRoute) consumePendingRoute();
  if (missRegistFields.length === 0) {
    trackReport({ event: AnalyticsEventName.RegistrationComplete });
  }
  return route;
}
