import { StyleSheet, Text, View } from 'react-native';
import { showComingSoon } from '@/features/phone-navigator/showComingSoon';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { HOME_TEXT_SHADOW } from './homeStyle';
import { MiniPhoneGlass } from './MiniPhoneGlass';

type MiniPhoneWorldCardProps = { nickname: string; avatarUrl?: string | null };

const ACTIONS: { label: string; icon: MaterialIconName }[] = [
  { label: '线下剧情', icon: 'home-variant' },
  { label: '看TA手机', icon: 'cellphone' },
];

const SWITCH_LABEL = '切换到其他角色世界';

export function MiniPhoneWorldCard({ nickname, avatarUrl }: MiniPhoneWorldCardProps) {
  return (
    <MiniPhoneGlass style={styles.card}>
      <View style={styles.row}>
        <UserAvatar nickname={nickname} avatarUrl={avatarUrl} size={44} shape="circle" />
        <View style={styles.texts}>
          <Text style={styles.caption}>当前世界</Text>
          <Text style={styles.name} numberOfLines={1}>
            {nickname}
          </Text>
        </View>
        {ACTIONS.map(({ label, icon }) => (
          <TouchableOpacityExt
            key={label}
            style={styles.action}
            onPress={() => showComingSoon(label)}
            accessibilityLabel={label}
          >
            <Icon name={icon} size={22} color="#FFFFFF" style={HOME_TEXT_SHADOW} />
            <Text style={styles.actionLabel}>{label}</Text>
          </TouchableOpacityExt>
        ))}
      </View>
      <TouchableOpacityExt
        style={styles.switch}
        hitSlop={{ top: 4, bottom: 4 }}
        onPress={() => showComingSoon('切换角色世界')}
        accessibilityLabel={SWITCH_LABEL}
      >
        <Icon name="swap-horizontal" size={18} color="#FFFFFF" />
        <Text style={styles.switchLabel}>{SWITCH_LABEL}</Text>
        <Icon name="chevron-right" size={18} color="#FFFFFF" />
      </TouchableOpacityExt>
    </MiniPhoneGlass>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, padding: 12, borderRadius: 18 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, marginLeft: 4 },
  caption: { fontSize: 12, lineHeight: 18, color: 'rgba(255,255,255,0.75)', ...HOME_TEXT_SHADOW },
  name: { fontSize: 17, lineHeight: 22, fontWeight: '600', color: '#FFFFFF', ...HOME_TEXT_SHADOW },
  action: { alignItems: 'center', justifyContent: 'center', minWidth: 44, height: 44 },
  actionLabel: { fontSize: 10, lineHeight: 14, color: '#FFFFFF', ...HOME_TEXT_SHADOW },
  switch: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 36,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: 'rgba(0,0,0,0.12)',
  },
  switchLabel: { flex: 1, fontSize: 13, lineHeight: 18, color: '#FFFFFF', ...HOME_TEXT_SHADOW },
});
