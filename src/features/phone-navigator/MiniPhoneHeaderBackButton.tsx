import type { ComponentProps } from 'react';
import { HeaderBackButton } from '@/ui/chrome/HeaderBackButton';
import { useIsMiniPhoneInApp } from './MiniPhoneInAppScope';
import { useMiniPhoneInAppBack } from './useMiniPhoneInAppBack';

/** The back arrow for screens that appear both inside and outside the mini phone. */
export function MiniPhoneHeaderBackButton({
  onPress,
  ...buttonProps
}: ComponentProps<typeof HeaderBackButton>) {
  const isInApp = useIsMiniPhoneInApp();
  const goBackInApp = useMiniPhoneInAppBack();
  return (
    <HeaderBackButton {...buttonProps} onPress={onPress ?? (isInApp ? goBackInApp : undefined)} />
  );
}
