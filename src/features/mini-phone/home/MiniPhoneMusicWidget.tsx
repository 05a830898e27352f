import { StyleSheet, Text, View } from 'react-native';
import { showComingSoon } from '@/features/phone-navigator/showComingSoon';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { HOME_TEXT_SHADOW } from './homeStyle';
import { MiniPhoneGlass } from './MiniPhoneGlass';

type MiniPhoneMusicWidgetProps = { nickname: string; avatarUrl?: string | null };

const CONTROLS: { label: string; icon: MaterialIconName }[] = [
  { label: '上一首', icon: 'skip-previous' },
  { label: '播放', icon: 'play' },
  { label: '下一首', icon: 'skip-next' },
];

export function MiniPhoneMusicWidget({ nickname, avatarUrl }: MiniPhoneMusicWidgetProps) {
  return (
    <MiniPhoneGlass style={styles.widget}>
      <View style={styles.disc}>
        <UserAvatar nickname={nickname} avatarUrl={avatarUrl} size={56} shape="circle" />
      </View>
      <Text style={styles.name} numberOfLines={1}>
        {nickname}
      </Text>
      <View style={styles.controls}>
        {CONTROLS.map(({ label, icon }) => (
          <TouchableOpacityExt
            key={label}
            style={styles.control}
            hitSlop={{ top: 8, bottom: 8 }}
            onPress={() => showComingSoon('音乐')}
            accessibilityLabel={label}
          >
            <Icon name={icon} size={22} color="#FFFFFF" style={HOME_TEXT_SHADOW} />
          </TouchableOpacityExt>
        ))}
      </View>
    </MiniPhoneGlass>
  );
}

const styles = StyleSheet.create({
  widget: {
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderRadius: 18,
  },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 88,
    height: 88,
    borderRadius: 44,
    borderWidth: 6,
    borderColor: 'rgba(255,255,255,0.35)',
    backgroundColor: 'rgba(0,0,0,0.25)',
  },
  name: {
    maxWidth: '100%',
    paddingHorizontal: 12,
    fontSize: 14,
    lineHeight: 18,
    fontWeight: '600',
    textAlign: 'center',
    color: '#FFFFFF',
    ...HOME_TEXT_SHADOW,
  },
  controls: { flexDirection: 'row', alignSelf: 'stretch', paddingHorizontal: 8 },
  control: { flex: 1, alignItems: 'center', justifyContent: 'center', height: 28 },
});
