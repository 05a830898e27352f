import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

// The editors' drafts are loaded only by those who create something.
const WAYS_TO_CREATE = [
  {
    label: '创建角色',
    open: async () => {
      const editor = await import('@/features/creation-kit/stores/openCharacterCreateEditor');
      editor.openCharacterCreateEditor();
    },
  },
  {
    label: '创建剧本',
    open: async () => {
      const editor = await import('@/features/creation-kit/stores/openSkitCreateEditor');
      editor.openSkitCreateEditor();
    },
  },
];

/** Whoever searched in vain can create what they were looking for. */
export function DiscoveryCreateEmptyState({ searchKeyword }: { searchKeyword: string }) {
  if (!searchKeyword) return <Text style={styles.text}>暂无内容</Text>;
  return (
    <View style={styles.content}>
      <Text style={styles.text}>没有找到相关内容</Text>
      <View style={styles.ways}>
        {WAYS_TO_CREATE.map(({ label, open }) => (
          <TrackReport
            key={label}
            name={`发现空态${label}`}
            event={TrackEventType.Click}
            extra={{ keyword: searchKeyword }}
          >
            <PressableExt
              accessibilityRole="button"
              onPress={() => LoginGate.ensure({ entry: LoginGateEntry.Action, onSuccess: open })}
              style={({ pressed }) => [styles.way, pressed && styles.pressed]}
            >
              <Text style={styles.wayLabel}>{label}</Text>
            </PressableExt>
          </TrackReport>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: 8 },
  text: { fontSize: 14, textAlign: 'center', color: CURRENT_THEME.colors.textTertiaryOnLight },
  ways: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  way: { paddingHorizontal: 12, paddingVertical: 10 },
  pressed: { opacity: 0.65 },
  wayLabel: { fontSize: 15, fontWeight: '600', color: CURRENT_THEME.colors.primary },
});
