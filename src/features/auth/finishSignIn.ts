import { navigateToAuthenticatedHome } from '@/platform/navigation/navigator';
import { LoginGate } from '@/platform/session/LoginGate';

/** Returns to the page or action that required the sign-in, or else opens the home page. */
export function finishSignIn(): void {
  if (LoginGate.hasTicket()) LoginGate.complete();
  else navigateToAuthenticatedHome();
}
