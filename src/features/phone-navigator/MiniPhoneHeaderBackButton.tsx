import type { ComponentProps } from 'react';
import { HeaderBackButton } from '@/ui/chrome/HeaderBackButton';
import { useIsMiniPhoneInApp } from './MiniPhoneInAppScope';
import { useMiniPhoneInAppBack } from './useMiniPhoneInAppBack';

/** The back arrow of screens that show inside the mini phone as well as elsewhere. */
export function MiniPhoneHeaderBackButton({
  onPress,
  ...look
}: ComponentProps<typeof HeaderBackButton>) {
  const isInApp = useIsMiniPhoneInApp();
  const goBackInApp = useMiniPhoneInAppBack();
  return <HeaderBackButton {...look} onPress={onPress ?? (isInApp ? goBackInApp : undefined)} />;
}
