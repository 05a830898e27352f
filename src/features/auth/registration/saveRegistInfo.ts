import type { Href } from 'expo-router';
import { trackReport } from '@/platform/analytics/track';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { isSignedInUser, useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { resolveMissRegistFields } from '@/shared/account/registration';
import { AnalyticsEventName } from '@/shared/analytics/events';
import { resolveRegistSaveRedirect } from './registRoutes';
import { type RegistInfo, useRegistrationStore } from './useRegistrationStore';

const readSession = () => useGlobalAuthStore.getState().authData;

/**
 * Sends the answers to the server and gives the page to open then. Gives none when the session has
 * ended meanwhile: the answers then stay.
 */
export async function saveRegistInfo(
  updateUser: (registInfo: RegistInfo) => Promise<void>,
): Promise<Href | undefined> {
  const userId = readSession()?.user.user_id;
  const { registInfo, pendingRoute, clearRegistInfo, consumePendingRoute } =
    useRegistrationStore.getState();
  await updateUser(registInfo);
  if (!isSignedInUser(userId)) return;
  await UserAuthService.refresh();
  if (!isSignedInUser(userId)) return;

  const missRegistFields = resolveMissRegistFields(readSession()?.missRegistFields);
  const { route, shouldConsumePendingRoute } = resolveRegistSaveRedirect({
    missRegistFields,
    pendingRoute,
    fallbackRoute: ROUTE_CONFIG.DEFAULT_AUTHENTICATED_URL,
  });
  clearRegistInfo();
  if (shouldConsumePendingRoute) consumePendingRoute();
  if (missRegistFields.length === 0)
    trackReport({ event: AnalyticsEventName.RegistrationComplete });
  return route;
}
