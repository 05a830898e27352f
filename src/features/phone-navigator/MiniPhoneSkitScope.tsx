import { useGlobalSearchParams, useIsFocused } from 'expo-router';
import { createContext, type ReactNode, useContext, useRef } from 'react';
import { MINI_PHONE_SKIT_USER_ID_PARAM } from './MiniPhoneNavigator';

const SkitUserIdContext = createContext<string | undefined>(undefined);

/** Tells the phone's screens in which story's world they are: the address of the shown one says it. */
export function MiniPhoneSkitScope({ children }: { children: ReactNode }) {
  const isPhoneShown = useIsFocused();
  const param = useGlobalSearchParams()[MINI_PHONE_SKIT_USER_ID_PARAM];
  const skitUserId = useRef<string>(undefined);
  // A page that covers the phone has an address of its own; the phone's world stays.
  if (isPhoneShown) skitUserId.current = [param].flat()[0] || undefined;
  return <SkitUserIdContext value={skitUserId.current}>{children}</SkitUserIdContext>;
}

export function useMiniPhoneSkitUserId(): string | undefined {
  return useContext(SkitUserIdContext);
}
