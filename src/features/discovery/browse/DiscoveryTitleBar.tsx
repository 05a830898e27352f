import { useIsMiniPhoneInApp } from '@/features/phone-navigator/MiniPhoneInAppScope';
import { useMiniPhoneInAppBack } from '@/features/phone-navigator/useMiniPhoneInAppBack';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { useTheme } from '@/ui/theme/useTheme';

export function DiscoveryTitleBar({ title }: { title: string }) {
  const isInMiniPhone = useIsMiniPhoneInApp();
  const goBack = useMiniPhoneInAppBack();
  const { colors } = useTheme();
  return (
    <ScreenHeader
      title={title}
      showBackButton={isInMiniPhone}
      onBackPress={goBack}
      backgroundColor={colors.background}
    />
  );
}
