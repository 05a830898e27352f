import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import { MomentsTopBarIconButton } from '../feed/MomentsTopBarIconButton';

type AgentFeatureToolbarMenuProps = {
  isOnCover: boolean;
  onOpenSetup: () => void;
};

export function AgentFeatureToolbarMenu({ isOnCover, onOpenSetup }: AgentFeatureToolbarMenuProps) {
  const openMenu = () =>
    actionSheet.show({
      options: [{ label: '配置朋友圈和人生线', icon: 'compass-outline', onPress: onOpenSetup }],
    });
  return (
    <MomentsTopBarIconButton
      icon="dots-vertical"
      accessibilityLabel="更多"
      isOnCover={isOnCover}
      onPress={openMenu}
    />
  );
}
