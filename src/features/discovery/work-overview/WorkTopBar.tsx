import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { Icon, type IconRef } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { message } from '@/ui/overlays/toast/message';
import { WORK_OVERVIEW_COLORS } from './colors';

/** The bar is transparent over the hero image, and opaque once it has a title. */
export function WorkTopBar({ title }: { title: string }) {
  return (
    <View style={[styles.bar, title !== '' && styles.scrolledBar]}>
      <BarButton
        trackName="作品介绍返回"
        label="返回"
        icon={{ family: 'line', name: 'arrow-left' }}
        onPress={() => routerBackOrReplace()}
      />
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {UNSUPPORT_FEATURES.WORK_OVERVIEW_MORE ? (
        <View style={styles.button} />
      ) : (
        <BarButton
          trackName="作品介绍更多"
          label="更多"
          icon={{ name: 'dots-horizontal' }}
          onPress={() => message.info('更多操作稍后接入')}
        />
      )}
    </View>
  );
}

function BarButton({
  trackName,
  label,
  icon,
  onPress,
}: {
  trackName: string;
  label: string;
  icon: IconRef;
  onPress: () => void;
}) {
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt accessibilityLabel={label} style={styles.button} onPress={onPress}>
        <View style={styles.disc}>
          <Icon {...icon} size={18} color={WORK_OVERVIEW_COLORS.textPrimary} />
        </View>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 48,
    paddingTop: 4, // aligns the back button with the one on the loading page
    paddingHorizontal: 4,
    pointerEvents: 'box-none',
  },
  scrolledBar: { backgroundColor: WORK_OVERVIEW_COLORS.pageBg },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: WORK_OVERVIEW_COLORS.glass,
  },
  title: {
    flex: 1,
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    textAlign: 'center',
    color: WORK_OVERVIEW_COLORS.textPrimary,
  },
});
