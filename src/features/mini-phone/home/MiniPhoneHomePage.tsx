import { useEffect } from 'react';
import { MiniPhoneNavigator } from '@/features/phone-navigator/MiniPhoneNavigator';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { MiniPhoneHome } from './MiniPhoneHome';

export function MiniPhoneHomePage() {
  return UNSUPPORT_FEATURES.MINI_PHONE_HOME ? <ClosedPhone /> : <MiniPhoneHome />;
}

/** Whoever comes here by an address is led on. */
function ClosedPhone() {
  useEffect(() => MiniPhoneNavigator.close(), []);
  return null;
}
