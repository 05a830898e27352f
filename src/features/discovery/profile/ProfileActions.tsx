import { StyleSheet, View } from 'react-native';
import { ForkCustomEntryTrigger } from '@/features/creation/fork-settings/ForkCustomEntryTrigger';
import type { PublicUserProfile } from '@/shared/works/records';
import { ProfileActionButton } from '@/ui/display/ProfileActionButton';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { useEditCharacter } from './useEditCharacter';
import { useProfileChat } from './useProfileChat';

type ProfileActionsProps = { userId: string; profile: PublicUserProfile };

export function ProfileActions({ userId, profile }: ProfileActionsProps) {
  const { busy, openChat } = useProfileChat({ userId, profile });
  const { opening, editCharacter } = useEditCharacter(profile);
  const chatButton = { targetUserId: userId, loading: busy, onPress: openChat };
  return (
    <View style={styles.section}>
      {profile.isFriend ? (
        <ProfileActionButton
          {...chatButton}
          label="发消息"
          trackName="发送消息"
          icon="chat-outline"
        />
      ) : (
        <ProfileActionButton {...chatButton} label="添加到通讯录" icon="account-plus-outline" />
      )}
      <ForkCustomEntryTrigger forkUserId={userId} visible={profile.isOwnedForkViewer === true} />
      {profile.isBlueprintCreatorViewer && (
        <>
          <View style={styles.divider} />
          <ProfileActionButton
            label="编辑角色"
            targetUserId={profile.blueprint_user_id ?? userId}
            icon="pencil-outline"
            loading={opening}
            onPress={editCharacter}
          />
        </>
      )}
    </View>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  section: { backgroundColor: colors.surface },
  divider: {
    height: StyleSheet.hairlineWidth,
    marginHorizontal: 16,
    backgroundColor: colors.divider,
  },
});
