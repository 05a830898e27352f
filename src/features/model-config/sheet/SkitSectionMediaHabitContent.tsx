import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ColorTone } from '@/shared/color-tone';
import type { MediaPromptFrameworkScene } from '@/shared/generation/habit';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { dialog } from '@/ui/overlays/dialog/dialog';
import type { PageSheetContentProps } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { useTheme } from '@/ui/theme/useTheme';
import { ImageKindSection } from '../media/ImageKindSection';
import { MediaCommonKindSection } from '../media/MediaCommonKindSection';
import { VideoKindSection } from '../media/VideoKindSection';
import { ChatKindSection } from '../sections/ChatKindSection';
import { useModelConfigDraft } from './useModelConfigDraft';

type SkitSectionMediaHabitContentProps = PageSheetContentProps<
  { scene: MediaPromptFrameworkScene },
  void
>;

export function SkitSectionMediaHabitContent({
  params: { scene },
  resolve,
  setHeaderRight,
}: SkitSectionMediaHabitContentProps) {
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { draft, change, isSaving, save, reset } = useModelConfigDraft();
  const guard = usePressGuard();
  const newest = useNewest({ reset });

  useEffect(() => {
    const askForReset = () =>
      dialog.confirm({
        title: '重置配置',
        content: '将对话模型、画风、提示词框架、厂商、模型与参数恢复为系统默认？',
        confirmText: '重置',
        cancelText: '取消',
        theme: ColorTone.Dark,
        onConfirm: () => guard(newest.current.reset),
      });
    setHeaderRight(<ResetButton disabled={isSaving} onPress={askForReset} />);
    return () => setHeaderRight(null);
  }, [isSaving, setHeaderRight]);

  const saveAndClose = async () => {
    if (await save()) resolve();
  };

  return (
    <View style={styles.root}>
      <ScrollViewExt
        // Ignores taps while saving, because a change made now could be lost.
        style={[styles.body, isSaving && styles.untouchable]}
        contentContainerStyle={styles.sections}
      >
        <ChatKindSection
          modelRowId={draft.generate_chat.model_row_id}
          onChangeModelRowId={(model_row_id) =>
            change((now) => ({ generate_chat: { ...now.generate_chat, model_row_id } }))
          }
        />
        <MediaCommonKindSection
          scene={scene}
          artStyleId={draft.art_style_id}
          onChangeArtStyleId={(art_style_id) => change(() => ({ art_style_id }))}
          frameworkIds={draft.prompt_framework_ids}
          onChangeFrameworkId={(changedScene, id) =>
            change(({ prompt_framework_ids }) => ({
              prompt_framework_ids: { ...prompt_framework_ids, [changedScene]: id },
            }))
          }
        />
        <ImageKindSection prefs={draft.image} onChange={(image) => change(() => ({ image }))} />
        <VideoKindSection prefs={draft.video} onChange={(video) => change(() => ({ video }))} />
      </ScrollViewExt>
      <View style={[styles.footer, { paddingBottom: 12 + bottom, borderTopColor: colors.divider }]}>
        <WeChatPrimaryButton
          title={isSaving ? '保存中…' : '保存'}
          accessibilityLabel="保存配置"
          trackName="保存模型配置"
          disabled={isSaving}
          onPress={() => void guard(saveAndClose)}
          style={styles.save}
        />
      </View>
    </View>
  );
}

function ResetButton({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <PressableExt
      accessibilityLabel="重置"
      disabled={disabled}
      onPress={onPress}
      style={styles.reset}
    >
      <Text
        style={[styles.resetText, { color: disabled ? colors.textMuted : colors.onSurfaceVariant }]}
      >
        重置
      </Text>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  body: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  sections: { gap: 20, padding: 16 },
  footer: { paddingTop: 12, paddingHorizontal: 16, borderTopWidth: StyleSheet.hairlineWidth },
  save: { marginTop: 0 },
  reset: { height: 44, minWidth: 44, paddingHorizontal: 8, justifyContent: 'center' },
  resetText: { fontSize: 15, textAlign: 'center' },
});
