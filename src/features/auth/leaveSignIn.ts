import { navigateToAuthenticatedHome } from '@/platform/navigation/navigator';
import { LoginGate } from '@/platform/session/LoginGate';

/** Leads to what the sign-in was for. */
export function leaveSignIn(): void {
  if (LoginGate.hasTicket()) LoginGate.complete();
  else navigateToAuthenticatedHome();
}
