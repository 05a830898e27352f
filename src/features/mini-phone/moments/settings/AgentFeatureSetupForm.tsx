import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentFeatureSettings } from '@/shared/social/settings';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { useTheme } from '@/ui/theme/useTheme';
import { ActivityFrequency } from './ActivityFrequency';
import { SettingBlock } from './SettingBlock';
import { buildInitialFormState, saveAgentFeatures } from './saveAgentFeatures';

type AgentFeatureSetupFormProps = {
  isOpen: boolean;
  settings: AgentFeatureSettings;
  onDismiss: () => void;
  onSaved: (saved: AgentFeatureSettings) => void;
};

export function AgentFeatureSetupForm({
  isOpen,
  settings,
  onDismiss,
  onSaved,
}: AgentFeatureSetupFormProps) {
  const { colors } = useTheme();
  const [form, setForm] = useState(() => buildInitialFormState(settings));
  const [isSaving, setIsSaving] = useState(false);
  const guard = usePressGuard();
  const newest = useNewest({ isOpen, form });

  const save = async () => {
    setIsSaving(true);
    const saved = await saveAgentFeatures(form, settings);
    setIsSaving(false);
    if (!saved) return;
    onSaved(saved);
    // Closes the dialog, unless the user has changed the form in the meantime.
    if (newest.current.isOpen && newest.current.form === form) onDismiss();
  };

  return (
    <>
      <View style={[styles.header, { borderBottomColor: colors.divider }]}>
        <Text accessibilityRole="header" style={[styles.title, { color: colors.onSurface }]}>
          朋友圈与人生线
        </Text>
        <TrackReport name="关闭朋友圈配置弹框" event={TrackEventType.Click}>
          <PressableExt accessibilityLabel="关闭" onPress={onDismiss} style={styles.close}>
            <Icon name="close" size={22} color={colors.textSecondaryOnLight} />
          </PressableExt>
        </TrackReport>
      </View>
      <ScrollViewExt bounces={false} style={styles.body} contentContainerStyle={styles.content}>
        <Text style={[styles.text, { color: colors.textSecondaryOnLight }]}>
          开启后，你的 TA 会「活」过来，像真人一样发朋友圈、互动，TA
          会过自己的日子——有自己的目标、工作、生活和成长。
        </Text>
        <SettingBlock
          title="自主活动"
          description="TA 会按你设定的频率发动态（可看背景故事）、点赞、评论等"
          enabled={form.aiEnabled}
          onToggle={(aiEnabled) => setForm((now) => ({ ...now, aiEnabled }))}
        >
          <ActivityFrequency
            intervalDays={form.intervalDays}
            friendCount={settings.energy_estimate.friend_count}
            onChoose={(intervalDays) => setForm((now) => ({ ...now, intervalDays }))}
          />
        </SettingBlock>
        <SettingBlock
          title="独立人生线"
          titleHint="无能量消耗"
          description="TA 会按自己的人生节奏去工作/生活，并更新状态、记忆、最近目标等"
          enabled={form.lifeEnabled}
          onToggle={(lifeEnabled) => setForm((now) => ({ ...now, lifeEnabled }))}
        />
        <Text style={[styles.note, { color: colors.textTertiaryOnLight }]}>
          {`· 若你超过 ${settings.inactive_days} 天未打开 App 会临时暂停活动及人生线（避免能量消耗），回到 App 后自动恢复。`}
        </Text>
      </ScrollViewExt>
      <View style={[styles.footer, { borderTopColor: colors.divider }]}>
        <TrackReport name="保存朋友圈配置" event={TrackEventType.Click}>
          <PressableExt
            accessibilityLabel="保存配置"
            accessibilityState={{ busy: isSaving }}
            disabled={isSaving}
            onPress={() => guard(save)}
            style={[
              styles.save,
              { backgroundColor: isSaving ? colors.primaryDisabled : colors.primary },
            ]}
          >
            <Text style={[styles.saveLabel, { color: colors.onPrimary }]}>
              {isSaving ? '保存中…' : '保存'}
            </Text>
          </PressableExt>
        </TrackReport>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    height: 52,
    justifyContent: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  title: { fontSize: 17, lineHeight: 22, fontWeight: '600', textAlign: 'center' },
  close: {
    position: 'absolute',
    right: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  body: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 12, padding: 16 },
  text: { fontSize: 15, lineHeight: 22 },
  note: { fontSize: 12, lineHeight: 18 },
  footer: { padding: 16, borderTopWidth: StyleSheet.hairlineWidth },
  save: { height: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  saveLabel: { fontSize: 16, fontWeight: '600' },
});
