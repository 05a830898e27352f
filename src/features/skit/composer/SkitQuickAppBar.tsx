import { useNavigation } from 'expo-router';
import type { RefObject } from 'react';
import { type HostInstance, StyleSheet, Text, View } from 'react-native';
import { SKIT_COLORS, SKIT_TEXT_SHADOW } from '@/features/conversation/story-skin/colors';
import { MiniPhoneNavigator } from '@/features/phone-navigator/MiniPhoneNavigator';
import { showComingSoon } from '@/features/phone-navigator/showComingSoon';
import { MiniPhoneSkitEntry } from '@/features/sessions/open-chat/MiniPhoneSkitEntry';
import { MiniPhoneUnreadBadge } from '@/features/sessions/unread/MiniPhoneUnreadBadge';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { vs } from '@/ui/theme/visualScale';

type QuickApp = {
  id: string;
  label: string;
  icon: MaterialIconName;
  color: string;
  /** Set for the apps that need a character. The others open the phone or show a notice. */
  open?: typeof MiniPhoneSkitEntry.openBoundChat;
};

const QUICK_APPS: readonly QuickApp[] = [
  { id: 'ta_phone', label: '看TA手机', icon: 'cellphone', color: '#FF9500' },
  { id: 'forum', label: '论坛', icon: 'account-group', color: '#007AFF' },
  { id: 'voice', label: '语音', icon: 'phone', color: '#34C759' },
  { id: 'shop', label: 'Lumo购物', icon: 'shopping', color: '#FF2D55' },
  {
    id: 'minichat',
    label: '微聊',
    icon: 'message-text',
    color: '#34C759',
    open: MiniPhoneSkitEntry.openBoundChat,
  },
  {
    id: 'moments',
    label: '朋友圈',
    icon: 'camera-iris',
    color: '#AF52DE',
    open: MiniPhoneSkitEntry.openBoundMoments,
  },
  { id: 'more', label: '更多', icon: 'view-grid', color: '#8E8E93' },
];

type SkitQuickAppBarProps = {
  skitUserId: string;
  /** Set if the session is with a character. */
  characterUserId?: string;
  bindMinichatUnread: number;
  minichatTourRef?: RefObject<HostInstance | null>;
};

/** Links to the simulated phone and its apps. */
export function SkitQuickAppBar({
  skitUserId,
  characterUserId,
  bindMinichatUnread,
  minichatTourRef,
}: SkitQuickAppBarProps) {
  const guard = usePressGuard();
  const navigation = useNavigation();
  const isWanted = () => navigation.isFocused();
  const apps = QUICK_APPS.filter(({ open }) =>
    open ? characterUserId : !UNSUPPORT_FEATURES.SKIT_PLAY_QUICK_APP_PLACEHOLDERS,
  );
  if (apps.length === 0) return null;

  const openApp = ({ id, label, open }: QuickApp) => {
    if (open && characterUserId) {
      return guard(() => open({ skitUserId, characterUserId, isWanted }));
    }
    if (id === 'ta_phone' || id === 'more') MiniPhoneNavigator.open({ skitUserId });
    else showComingSoon(label);
  };
  return (
    <ScrollViewExt
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.row}
    >
      {apps.map((app) => (
        <View
          key={app.id}
          ref={app.id === 'minichat' ? minichatTourRef : undefined}
          collapsable={false}
        >
          <TouchableOpacityExt
            accessibilityLabel={app.label}
            style={styles.app}
            onPress={() => openApp(app)}
          >
            <View style={[styles.tile, { backgroundColor: app.color }]}>
              <Icon name={app.icon} size={vs(22)} color="#FFFFFF" />
              {app.id === 'minichat' && (
                <MiniPhoneUnreadBadge
                  count={bindMinichatUnread}
                  accessibilityLabel="微聊未读"
                  style={styles.badge}
                />
              )}
            </View>
            <Text numberOfLines={1} style={styles.label}>
              {app.label}
            </Text>
          </TouchableOpacityExt>
        </View>
      ))}
    </ScrollViewExt>
  );
}

const styles = StyleSheet.create({
  // Aligns the first tile, which is centred in a wider column, with the page margin.
  bar: { flexGrow: 0, flexShrink: 0, marginBottom: 8, marginLeft: -4 },
  row: { gap: 10, paddingTop: 10, paddingRight: 12 },
  app: { width: 52, alignItems: 'center', gap: 4 },
  tile: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
  },
  badge: { position: 'absolute', top: -4, right: -8 },
  label: {
    fontSize: 10,
    lineHeight: 14,
    textAlign: 'center',
    color: SKIT_COLORS.textPrimary,
    ...SKIT_TEXT_SHADOW,
  },
});
