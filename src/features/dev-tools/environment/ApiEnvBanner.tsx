import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  formatApiUrlOverrideLabel,
  isApiEnvOverrideActive,
  useApiEnvOverrideStore,
} from '@/platform/env/apiEnvOverride';
import { Icon } from '@/ui/controls/Icon';
import { vs } from '@/ui/theme/visualScale';

const WARNING_COLOR = '#FF4D4F';

/** Shown above every page while the app uses a server other than the build's own. */
export function ApiEnvBanner() {
  const override = useApiEnvOverrideStore((state) => state.override);
  const { top } = useSafeAreaInsets();
  if (!isApiEnvOverrideActive(override)) return null;
  const text = `当前 API：${formatApiUrlOverrideLabel(override)}`;
  return (
    <View
      accessible
      accessibilityRole="text"
      accessibilityLabel={text}
      style={[styles.banner, { top: top + 6 }]}
    >
      <Icon name="alert-circle" size={vs(14)} color={WARNING_COLOR} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    right: 12,
    zIndex: 30,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    pointerEvents: 'none',
  },
  text: { fontSize: 12, lineHeight: 16, fontWeight: '600', color: WARNING_COLOR },
});
