import { useQuery } from '@tanstack/react-query';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CheckboxRow } from '@/features/creation-kit/form/CheckboxRow';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { apiVoiceMaterialsGetDefaultGlobal } from '@/features/voice/api';
import { CreationVoiceSection } from '@/features/voice/picker/CreationVoiceSection';
import { VoiceFallback } from '@/shared/chat/sessions';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { VoiceChoice } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { ClickableInfoTooltip } from '@/ui/display/ClickableInfoTooltip';
import { useTheme } from '@/ui/theme/useTheme';
import { createSkitEdit } from '../createSkitEdit';

const setVoice = createSkitEdit(
  (draft, { voice_material_id, display_name, effect_params }: VoiceChoice) => ({
    ...draft,
    voice: { voice_material_id, display_name, effect_params },
  }),
);
const clearVoice = createSkitEdit((draft) => ({ ...draft, voice: null }));
const toggleFallback = createSkitEdit((draft) => {
  const { voice_fallback, ...profile } = SkitDraftHelper.getProfile(draft);
  return SkitDraftHelper.withProfile(
    draft,
    voice_fallback === VoiceFallback.Narrator
      ? profile
      : { ...profile, voice_fallback: VoiceFallback.Narrator },
  );
});

/** The narrator's voice, which can also speak for characters without a voice. */
export const NarratorVoiceSection = memo(function NarratorVoiceSection() {
  const { colors } = useTheme();
  const voice = useSkitCreateStore(({ draft }) => draft.voice);
  const isFallback = useSkitCreateStore(
    ({ draft }) => draft.profile.voice_fallback === VoiceFallback.Narrator,
  );
  const { data: defaultName } = useQuery({
    queryKey: ['default-voice-name'],
    queryFn: async () => trimText((await apiVoiceMaterialsGetDefaultGlobal())?.display_name),
  });

  return (
    <CreationVoiceSection
      title="旁白音色"
      placeholder="点击选择旁白音色"
      accessibilityLabel="选择旁白音色"
      source="skit-create-narrator"
      sheetTitleCreate="选择旁白音色"
      sheetTitleEdit="设置旁白音色"
      value={voice}
      fallbackLabel={defaultName ? `系统默认 · ${defaultName}` : '系统默认'}
      onChange={setVoice}
      onClear={clearVoice}
    >
      <View style={styles.fallback}>
        <CheckboxRow label="作为兜底音色" checked={isFallback} onPress={toggleFallback} />
        <ClickableInfoTooltip
          text="勾选后，参演角色中不存在的角色 或 未绑定音色的角色，将统一使用旁白音色配音"
          placement="top"
          accessibilityLabel="作为兜底音色说明"
          iconColor={colors.textMuted}
        />
      </View>
    </CreationVoiceSection>
  );
});

const styles = StyleSheet.create({
  // Offsets the space that the touch areas add around their content.
  fallback: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    marginVertical: -8,
  },
});
