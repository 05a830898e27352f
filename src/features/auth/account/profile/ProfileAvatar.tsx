import { StyleSheet, Text, View } from 'react-native';
import type { CurrentUser } from '@/shared/account/session';
import { firstCharacter } from '@/shared/util/text';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { ImageExt } from '@/ui/media/ImageExt';

type ProfileAvatarProps = { user: CurrentUser | undefined; isChanging: boolean };

export function ProfileAvatar({ user, isChanging }: ProfileAvatarProps) {
  const name = user?.nickname || user?.english_name || 'U';
  return (
    <View style={styles.avatar}>
      {user?.avatar_url ? (
        <ImageExt uri={user.avatar_url} contentFit="cover" style={StyleSheet.absoluteFill} />
      ) : (
        <Text style={styles.initial}>{firstCharacter(name).toUpperCase()}</Text>
      )}
      {isChanging && (
        <View style={styles.veil}>
          <ActivityIndicatorExt color="#FFFFFF" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  avatar: {
    width: 56,
    height: 56,
    borderRadius: 8,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#C8C8C8',
  },
  initial: { fontSize: 24, fontWeight: '600', color: '#FFFFFF' },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
});
