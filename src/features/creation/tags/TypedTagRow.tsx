import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { useTheme } from '@/ui/theme/useTheme';

type TypedTagRowProps = {
  text: string;
  onChangeText: (text: string) => void;
  onAdd: () => void;
  disabled: boolean;
};

export function TypedTagRow({ text, onChangeText, onAdd, disabled }: TypedTagRowProps) {
  const { colors } = useTheme();
  const cannotAdd = disabled || text.trim() === '';
  return (
    <View style={creationFormSharedStyles.inputWrap}>
      <TextInputExt.Native
        accessibilityLabel="请输入标签"
        placeholder="请输入标签"
        maxLength={20}
        value={text}
        onChangeText={onChangeText}
        onSubmitEditing={onAdd}
        returnKeyType="done"
        editable={!disabled}
        style={creationFormSharedStyles.input}
      />
      <TrackReport name="添加创作标签" event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel="添加标签"
          disabled={cannotAdd}
          dismissKeyboard={false}
          onPress={onAdd}
          style={({ pressed }) => [styles.add, (pressed || cannotAdd) && styles.faded]}
        >
          <Text style={[styles.addText, { color: colors.primary }]}>添加</Text>
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  add: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  addText: { fontSize: 15, lineHeight: 22 },
  faded: { opacity: 0.6 },
});
