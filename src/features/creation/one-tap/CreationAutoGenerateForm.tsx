import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AiGenerateQuotaHint } from '@/features/creation-kit/ai/AiGenerateQuotaHint';
import { CreationAiExpandTextArea } from '@/features/creation-kit/ai/CreationAiExpandTextArea';
import { useCreationAiTextExpand } from '@/features/creation-kit/ai/useCreationAiTextExpand';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useWorkPage } from '@/features/creation-kit/session/useWorkPage';
import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import type { AgentMode } from '@/shared/chat/sessions';
import { SKIT_IDEA_MAX_LEN } from '@/shared/creation/types';
import { KeyboardAwareScrollViewExt } from '@/ui/controls/KeyboardAwareScrollViewExt';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useBottomPadding } from '@/ui/navigation/systemButtons';
import { useTheme } from '@/ui/theme/useTheme';
import { BasedOnExistingSwitch } from './BasedOnExistingSwitch';
import { CreationAutoGenerate } from './CreationAutoGenerate';
import { getCreationAutoGenerateConfig } from './getCreationAutoGenerateConfig';
import { getCreationAutoGenerateCopy } from './getCreationAutoGenerateCopy';
import { IdeaSourceButton } from './IdeaSourceButton';
import { useAutoGenerate } from './useAutoGenerate';
import { useIdeaText } from './useIdeaText';

type CreationAutoGenerateFormProps<Mode extends AgentMode> = {
  mode: Mode;
  isModify: boolean;
  entry: CreationAutoGenerateEntry;
  onSuccess: () => void;
};

export function CreationAutoGenerateForm<Mode extends AgentMode>({
  mode,
  isModify,
  entry,
  onSuccess,
}: CreationAutoGenerateFormProps<Mode>) {
  const { colors } = useTheme();
  const paddingBottom = useBottomPadding(16);
  const store = CreationAutoGenerate.resolveStore(mode);
  useWorkPage(store);
  const copy = getCreationAutoGenerateCopy({ isModify, mode, entry });
  const config = getCreationAutoGenerateConfig(mode);
  const isImport = entry === CreationAutoGenerateEntry.Import;
  const { ideaText, setIdeaText, readIdeaText } = useIdeaText({ mode, entry, isModify });
  const [basedOnExisting, setBasedOnExisting] = useState(true);
  const { isRunning, submit } = useAutoGenerate({ mode, entry, copy, onSuccess });
  const { expand, expanding } = useCreationAiTextExpand({
    scene: config.expandScene,
    getSourceText: () => ideaText,
    onExpanded: setIdeaText,
    maxLength: SKIT_IDEA_MAX_LEN,
    captureWork: () => captureOpening(store),
    getDraftText: readIdeaText,
  });

  return (
    <>
      <KeyboardAwareScrollViewExt style={styles.body} contentContainerStyle={styles.content}>
        {copy.tip && <Text style={[styles.tip, { color: colors.textMuted }]}>{copy.tip}</Text>}
        <FormSection
          title={copy.ideaLabel}
          trailing={
            <IdeaSourceButton
              mode={mode}
              entry={entry}
              trackName={copy.trackName}
              disabled={isRunning || expanding}
              onPicked={setIdeaText}
            />
          }
        >
          <CreationAiExpandTextArea
            layout="form"
            value={ideaText}
            onChangeText={setIdeaText}
            placeholder={copy.placeholder ?? config.placeholder}
            maxLength={SKIT_IDEA_MAX_LEN}
            fullscreenTitle={copy.ideaLabel}
            accessibilityLabel={copy.ideaLabel}
            onExpandPress={isImport ? undefined : expand}
            expanding={expanding}
            expandTrackName={`${copy.trackName}想法扩写`}
            showQuota={!isImport}
          />
        </FormSection>
      </KeyboardAwareScrollViewExt>
      <View
        style={[
          styles.footer,
          {
            borderTopColor: colors.divider,
            backgroundColor: colors.footerBg,
            paddingBottom,
          },
        ]}
      >
        {isModify && (
          <BasedOnExistingSwitch
            value={basedOnExisting}
            onValueChange={setBasedOnExisting}
            disabled={isRunning}
          />
        )}
        {isRunning ? (
          <Text accessibilityLiveRegion="polite" style={[styles.status, { color: colors.primary }]}>
            AI 正在写设定，可先返回，写好后会填入表单
          </Text>
        ) : (
          <AiGenerateQuotaHint kind={config.quotaKind} style={styles.status} />
        )}
        <WeChatPrimaryButton
          title={copy.submitLabel}
          trackName={`${copy.trackName}开始`}
          loading={isRunning}
          disabled={expanding}
          onPress={() => void submit({ ideaText, basedOnExisting })}
          style={styles.submit}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  content: { gap: 12, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 24 },
  tip: { fontSize: 13, lineHeight: 20 },
  footer: {
    gap: 8,
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  status: { textAlign: 'center', fontSize: 12, lineHeight: 18 },
  submit: { marginTop: 0 },
});
