import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChipSingleSelectGroup } from '@/features/creation-kit/form/ChipSingleSelectGroup';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import {
  VOICE_MATERIAL_AGE_OPTIONS,
  VOICE_MATERIAL_GENDER_OPTIONS,
} from '@/shared/speech/voice-material';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { WechatMenu } from '@/ui/display/WechatMenu';
import { WechatMenuItem } from '@/ui/display/WechatMenuItem';
import { useTheme } from '@/ui/theme/useTheme';

type VoiceFilterRowProps = {
  gender: string;
  ageGroup: string;
  onGenderChange: (gender: string) => void;
  onAgeGroupChange: (ageGroup: string) => void;
};

export function VoiceFilterRow({
  gender,
  ageGroup,
  onGenderChange,
  onAgeGroupChange,
}: VoiceFilterRowProps) {
  return (
    <View style={styles.row}>
      <View style={styles.chips}>
        <ChipSingleSelectGroup
          options={VOICE_MATERIAL_GENDER_OPTIONS}
          value={gender}
          onChange={onGenderChange}
          trackName="筛选音色性别"
        />
      </View>
      <AgeFilter ageGroup={ageGroup} onChange={onAgeGroupChange} />
    </View>
  );
}

type AgeFilterProps = { ageGroup: string; onChange: (ageGroup: string) => void };

function AgeFilter({ ageGroup, onChange }: AgeFilterProps) {
  const { colors } = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  const label = VOICE_MATERIAL_AGE_OPTIONS.find(({ value }) => value === ageGroup)?.label;
  return (
    <WechatMenu
      visible={isOpen}
      onDismiss={() => setIsOpen(false)}
      anchor={
        <TrackReport name="打开音色年龄筛选" event={TrackEventType.Click}>
          <PressableExt
            accessibilityLabel={label}
            accessibilityState={{ expanded: isOpen }}
            onPress={() => setIsOpen(true)}
            style={[styles.touchArea, styles.age]}
          >
            <Text style={creationFormSharedStyles.chipText}>{label}</Text>
            <Icon name="chevron-down" size={18} color={colors.textSecondaryOnLight} />
          </PressableExt>
        </TrackReport>
      }
    >
      {VOICE_MATERIAL_AGE_OPTIONS.map((option) => (
        <WechatMenuItem
          key={option.value}
          title={option.label}
          onPress={() => {
            onChange(option.value);
            setIsOpen(false);
          }}
        />
      ))}
    </WechatMenu>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  chips: { flex: 1 },
  touchArea: { minWidth: 44, height: 44, justifyContent: 'center' },
  age: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
