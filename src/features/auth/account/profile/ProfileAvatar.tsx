import { StyleSheet, View } from 'react-native';
import type { CurrentUser } from '@/shared/account/session';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { UserAvatar } from '@/ui/media/UserAvatar';

type ProfileAvatarProps = { user: CurrentUser | undefined; isChanging: boolean };

export function ProfileAvatar({ user, isChanging }: ProfileAvatarProps) {
  return (
    <View>
      <UserAvatar
        nickname={user?.nickname || user?.english_name || 'U'}
        avatarUrl={user?.avatar_url}
        size={56}
      />
      {isChanging && (
        <View style={styles.overlay}>
          <ActivityIndicatorExt color="#FFFFFF" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
});
