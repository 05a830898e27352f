import { useEffect } from 'react';
import { MiniPhoneNavigator } from '@/features/phone-navigator/MiniPhoneNavigator';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { MiniPhoneHome } from './MiniPhoneHome';

export function MiniPhoneHomePage() {
  return UNSUPPORT_FEATURES.MINI_PHONE_HOME ? <CloseMiniPhone /> : <MiniPhoneHome />;
}

/** Closes the phone again if a link opens it while its home screen is disabled. */
function CloseMiniPhone() {
  useEffect(() => MiniPhoneNavigator.close(), []);
  return null;
}
