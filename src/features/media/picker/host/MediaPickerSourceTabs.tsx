import { Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

export type MediaPickerSource = 'local' | 'url';

const TABS = [
  { source: 'local', title: '本机媒体', trackName: '选择本机媒体' },
  { source: 'url', title: '媒体链接', trackName: '选择媒体链接' },
] as const;

type MediaPickerSourceTabsProps = {
  active: MediaPickerSource;
  onChange: (source: MediaPickerSource) => void;
};

export function MediaPickerSourceTabs({ active, onChange }: MediaPickerSourceTabsProps) {
  const { colors } = useTheme();
  return (
    <View accessibilityRole="tablist" style={styles.tabs}>
      {TABS.map(({ source, title, trackName }) => {
        const isActive = source === active;
        return (
          <TrackReport key={source} name={trackName} event={TrackEventType.Click}>
            <PressableExt
              accessibilityRole="tab"
              accessibilityState={{ selected: isActive }}
              onPress={() => onChange(source)}
              style={styles.tab}
            >
              <View
                style={[styles.tabPill, isActive && { backgroundColor: colors.surfaceElevated }]}
              >
                <Text
                  style={[
                    styles.tabText,
                    { color: isActive ? colors.onSurface : colors.textTertiaryOnLight },
                  ]}
                >
                  {title}
                </Text>
              </View>
            </PressableExt>
          </TrackReport>
        );
      })}
    </View>
  );
}
