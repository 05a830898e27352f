import { useGlobalSearchParams, useIsFocused } from 'expo-router';
import { createContext, type ReactNode, useContext, useRef } from 'react';
import { MINI_PHONE_SKIT_USER_ID_PARAM } from './MiniPhoneNavigator';

const SkitUserIdContext = createContext<string | undefined>(undefined);

/** Provides the phone's screens with the id of their story, which the current address contains. */
export function MiniPhoneSkitScope({ children }: { children: ReactNode }) {
  const isPhoneShown = useIsFocused();
  const param = useGlobalSearchParams()[MINI_PHONE_SKIT_USER_ID_PARAM];
  const skitUserId = useRef<string>(undefined);
  // While another page covers the phone, the address is that page's, so the last id stays.
  if (isPhoneShown) skitUserId.current = [param].flat()[0] || undefined;
  return <SkitUserIdContext value={skitUserId.current}>{children}</SkitUserIdContext>;
}

export function useMiniPhoneSkitUserId(): string | undefined {
  return useContext(SkitUserIdContext);
}
