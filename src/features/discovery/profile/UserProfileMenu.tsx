import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { PublicUserProfile } from '@/shared/works/records';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { WechatMenu } from '@/ui/display/WechatMenu';
import { WechatMenuDivider } from '@/ui/display/WechatMenuDivider';
import { WechatMenuFooter } from '@/ui/display/WechatMenuFooter';
import { WechatMenuItem } from '@/ui/display/WechatMenuItem';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { systemAlert } from '@/ui/overlays/systemAlert';
import { deleteFriend } from './deleteFriend';
import { useEditCharacter } from './useEditCharacter';

type UserProfileMenuProps = { userId: string; profile: PublicUserProfile };

export function UserProfileMenu({ userId, profile }: UserProfileMenuProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [isDeleting, setIsDeleting] = useState(false);
  const guard = usePressGuard();
  const navigation = useNavigation();
  const { editCharacter, opening } = useEditCharacter(profile);
  const isMounted = useIsMounted();
  // `isFocused` alone isn't enough, because a link can open another profile on the same page.
  const isInFront = () => isMounted() && navigation.isFocused();
  const canEditRole = profile.isBlueprintCreatorViewer;
  const isFriend = profile.isFriend;
  const version = profile.agent_public_version_id;
  if (!canEditRole && !isFriend && version == null) return null;
  const close = () => setIsOpen(false);

  const remove = async () => {
    setIsDeleting(true);
    await deleteFriend(userId, profile, isInFront);
    setIsDeleting(false);
  };
  const askToDelete = () =>
    systemAlert(
      '确定要删除朋友吗？',
      '删除后将彻底清除你与 TA 的会话、通讯录关系及TA的朋友圈内容。',
      [
        { text: '取消', style: 'cancel' },
        {
          text: '删除',
          style: 'destructive',
          // Ignores the tap if a notification or link has opened another page or profile behind the
          // system dialog.
          onPress: () => isInFront() && guard(remove),
        },
      ],
    );

  return (
    <WechatMenu
      visible={isOpen}
      onDismiss={close}
      presentation="modal"
      anchor={
        <TrackReport
          name="更多操作"
          event={TrackEventType.Click}
          extra={{ target_user_id: userId }}
        >
          <PressableExt
            accessibilityLabel="更多操作"
            disabled={isDeleting || opening}
            style={styles.button}
            onPress={() => setIsOpen(true)}
          >
            <Icon name="dots-vertical" size={24} />
          </PressableExt>
        </TrackReport>
      }
    >
      {canEditRole && (
        <WechatMenuItem
          title="编辑角色"
          leadingIcon="account-edit-outline"
          disabled={opening}
          onPress={() => {
            close();
            editCharacter();
          }}
        />
      )}
      {canEditRole && isFriend && <WechatMenuDivider />}
      {isFriend && (
        <WechatMenuItem
          title="删除朋友"
          leadingIcon="account-remove-outline"
          destructive
          disabled={isDeleting}
          onPress={() => {
            close();
            requestAnimationFrame(askToDelete);
          }}
        />
      )}
      {version != null && (
        <>
          {(canEditRole || isFriend) && <WechatMenuDivider />}
          <WechatMenuFooter label={`角色版本：v${version}`} />
        </>
      )}
    </WechatMenu>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
