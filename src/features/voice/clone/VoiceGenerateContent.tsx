import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChipSingleSelectGroup } from '@/features/creation-kit/form/ChipSingleSelectGroup';
import { creationFormSharedStyles as formStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import {
  VOICE_MATERIAL_AGE_OPTIONS,
  VOICE_MATERIAL_GENDER_OPTIONS,
} from '@/shared/speech/voice-material';
import { Icon } from '@/ui/controls/Icon';
import { KeyboardAwareScrollViewExt } from '@/ui/controls/KeyboardAwareScrollViewExt';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useBottomPadding } from '@/ui/navigation/systemButtons';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';

const EXAMPLE = '沉稳男声，语速适中，适合叙事与陪伴';
/** Skips the first option, "all", which only makes sense in a filter. */
const [, ...GENDERS] = VOICE_MATERIAL_GENDER_OPTIONS;
const [, ...AGES] = VOICE_MATERIAL_AGE_OPTIONS;

/** A preview of the form for designing a voice. It doesn't send anything yet. */
export function VoiceGenerateContent() {
  const { colors } = useTheme();
  const paddingBottom = useBottomPadding(12);
  const [gender, setGender] = useState(GENDERS[0]?.value);
  const [age, setAge] = useState(AGES[0]?.value);
  const [description, setDescription] = useState('');

  const handleContinue = () => {
    if (description.trim()) message.info('音色设计即将开放');
    else message.error('请输入音色描述');
  };

  return (
    <View style={[styles.content, { paddingBottom }]}>
      <KeyboardAwareScrollViewExt style={styles.scroll} contentContainerStyle={styles.form}>
        <Text style={[styles.notice, { color: colors.textSecondaryOnLight }]}>
          音色设计功能即将开放，当前仅可预览表单
        </Text>
        <FormSection title="性别">
          <ChipSingleSelectGroup
            hasWideChips
            options={GENDERS}
            value={gender}
            onChange={setGender}
            trackName="选择生成音色性别"
          />
        </FormSection>
        <FormSection title="年龄">
          <ChipSingleSelectGroup
            hasWideChips
            options={AGES}
            value={age}
            onChange={setAge}
            trackName="选择生成音色年龄"
          />
        </FormSection>
        <View>
          <View style={styles.head}>
            <Text accessibilityRole="header" style={formStyles.sectionTitle}>
              输入描述
            </Text>
            <TrackReport name="填充示例音色描述" event={TrackEventType.Click}>
              <PressableExt onPress={() => setDescription(EXAMPLE)} style={formStyles.toolBtn}>
                <Icon name="auto-fix" size={16} color={colors.primary} />
                <Text style={formStyles.toolBtnText}>示例描述</Text>
              </PressableExt>
            </TrackReport>
          </View>
          <TextInputExt.Native
            multiline
            accessibilityLabel="输入描述"
            value={description}
            onChangeText={setDescription}
            placeholder="输入音色、语调、情感等描述"
            style={[
              styles.description,
              { color: colors.onSurface, backgroundColor: colors.surfaceElevated },
            ]}
          />
        </View>
      </KeyboardAwareScrollViewExt>
      <WeChatPrimaryButton title="下一步" trackName="下一步设计音色" onPress={handleContinue} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { minHeight: 360, paddingHorizontal: 16 },
  scroll: { flexGrow: 0, maxHeight: 420 },
  form: { gap: 16, paddingTop: 16 },
  notice: { fontSize: 13, lineHeight: 20 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  description: {
    minHeight: 120,
    padding: 12,
    borderRadius: 12,
    fontSize: 15,
    lineHeight: 22,
    textAlignVertical: 'top',
  },
});
