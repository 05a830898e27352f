import { useNavigation } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  MINI_PHONE_DOCK_APP_IDS,
  MINI_PHONE_HOME_GRID_APP_IDS,
  MINI_PHONE_HOME_SIDE_APP_IDS,
  type MiniPhoneApp,
  resolveMiniPhoneApps,
} from '@/features/phone-navigator/apps';
import { MiniPhoneNavigator } from '@/features/phone-navigator/MiniPhoneNavigator';
import { useNotificationSceneUnreadMap } from '@/features/sessions/unread/useNotificationSceneUnreadMap';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { NotificationScene } from '@/shared/social/notifications';
import { Icon } from '@/ui/controls/Icon';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { HOME_TEXT_SHADOW } from './homeStyle';
import { MiniPhoneAppIcon } from './MiniPhoneAppIcon';
import { MiniPhoneGlass } from './MiniPhoneGlass';
import { MiniPhoneMusicWidget } from './MiniPhoneMusicWidget';
import { MiniPhoneWorldCard } from './MiniPhoneWorldCard';
import { useHomeClockLabel } from './useHomeClockLabel';
import { useMiniPhoneWorld } from './useMiniPhoneWorld';

const SIDE_APPS = resolveMiniPhoneApps(MINI_PHONE_HOME_SIDE_APP_IDS);
const GRID_APPS = resolveMiniPhoneApps(MINI_PHONE_HOME_GRID_APP_IDS);
const DOCK_APPS = resolveMiniPhoneApps(MINI_PHONE_DOCK_APP_IDS);

const UNREAD_SCENES = [NotificationScene.ChatCharacter];

/** The phone's home screen. `MiniPhoneLayout` draws the wallpaper behind it. */
export function MiniPhoneHome() {
  const { top, bottom } = useSafeAreaInsets();
  const clock = useHomeClockLabel();
  const { skitUserId, ...world } = useMiniPhoneWorld();
  const { unreadCountByScene } = useNotificationSceneUnreadMap(UNREAD_SCENES);
  const navigation = useNavigation();
  const launch = (app: MiniPhoneApp) => () => {
    // Ignores the second tap of a double tap, when the app is already open.
    if (navigation.isFocused()) MiniPhoneNavigator.launch(app, { skitUserId });
  };

  return (
    <View style={[styles.home, { paddingTop: top + 4, paddingBottom: Math.max(bottom, 12) }]}>
      <View style={styles.topBar}>
        <TrackReport name="退出小手机" event={TrackEventType.Click}>
          <TouchableOpacityExt
            style={styles.exit}
            hitSlop={8}
            onPress={() => MiniPhoneNavigator.close()}
            accessibilityLabel="退出小手机"
          >
            <Icon name="close" size={24} color="#FFFFFF" />
          </TouchableOpacityExt>
        </TrackReport>
      </View>
      <ScrollViewExt
        style={styles.page}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
      >
        <Text style={styles.clock}>{clock}</Text>
        <MiniPhoneWorldCard {...world} />
        <View style={styles.halves}>
          <View style={styles.half}>
            <MiniPhoneMusicWidget {...world} />
          </View>
          <View style={[styles.half, styles.sideApps]}>
            {SIDE_APPS.map((app) => (
              <View key={app.appId} style={styles.sideCell}>
                <MiniPhoneAppIcon app={app} onPress={launch(app)} />
              </View>
            ))}
          </View>
        </View>
        <View style={styles.grid}>
          {GRID_APPS.map((app) => (
            <View key={app.appId} style={styles.gridCell}>
              <MiniPhoneAppIcon app={app} onPress={launch(app)} />
            </View>
          ))}
        </View>
      </ScrollViewExt>
      <View style={styles.dots}>
        <View style={[styles.dot, styles.currentDot]} />
        <View style={styles.dot} />
      </View>
      <MiniPhoneGlass style={styles.dock}>
        {DOCK_APPS.map((app) => (
          <MiniPhoneAppIcon
            key={app.appId}
            app={app}
            size="dock"
            badge={
              app.appId === 'minichat'
                ? (unreadCountByScene[NotificationScene.ChatCharacter] ?? 0)
                : undefined
            }
            onPress={launch(app)}
          />
        ))}
      </MiniPhoneGlass>
    </View>
  );
}

const styles = StyleSheet.create({
  home: { flex: 1 },
  topBar: { flexDirection: 'row', justifyContent: 'flex-end', paddingHorizontal: 12 },
  exit: { alignItems: 'center', justifyContent: 'center', width: 40, height: 40 },
  page: { flex: 1 },
  content: { gap: 12, paddingHorizontal: 16 },
  clock: {
    fontSize: 64,
    lineHeight: 76,
    fontWeight: '200',
    letterSpacing: 2,
    textAlign: 'center',
    color: '#FFFFFF',
    ...HOME_TEXT_SHADOW,
  },
  halves: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
  sideApps: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignContent: 'space-between',
  },
  sideCell: { width: '48%', alignItems: 'center' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  gridCell: { width: '25%', alignItems: 'center', marginBottom: 10 },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 8, paddingVertical: 8 },
  dot: { width: 7, height: 7, borderRadius: 3.5, backgroundColor: 'rgba(255,255,255,0.35)' },
  currentDot: { backgroundColor: '#FFFFFF' },
  dock: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    marginHorizontal: 12,
    paddingVertical: 12,
    borderRadius: 28,
  },
});
