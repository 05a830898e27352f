import { useGlobalSearchParams, useIsFocused } from 'expo-router';
import { createContext, type ReactNode, useContext, useRef } from 'react';
import { MINI_PHONE_SKIT_USER_ID_PARAM } from './MiniPhoneNavigator';

const SkitUserIdContext = createContext<string | undefined>(undefined);

/** Provides the phone's screens with the id of their story, which is read from the address. */
export function MiniPhoneSkitScope({ children }: { children: ReactNode }) {
  const isPhoneShown = useIsFocused();
  const param = useGlobalSearchParams()[MINI_PHONE_SKIT_USER_ID_PARAM];
  const skitUserId = useRef<string>(undefined);
  // While another page covers the phone, the address belongs to that page, so the last id is kept.
  if (isPhoneShown) skitUserId.current = [param].flat()[0] || undefined;
  return <SkitUserIdContext value={skitUserId.current}>{children}</SkitUserIdContext>;
}

export function useMiniPhoneSkitUserId(): string | undefined {
  return useContext(SkitUserIdContext);
}
