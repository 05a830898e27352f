import { StyleSheet, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { cutText } from '@/shared/util/text';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { useTheme } from '@/ui/theme/useTheme';
import { AddEntryButton } from './AddEntryButton';

type StringListEditorProps = {
  values?: readonly string[];
  onChange: (values: string[]) => void;
  maxLength: number;
  placeholder: string;
  /** The name of the list. Each row is labelled with it and a number. */
  accessibilityLabel: string;
  disabled?: boolean;
};

/** Edits a list of short texts. There is always at least one row. */
export function StringListEditor({
  values,
  onChange,
  maxLength,
  placeholder,
  accessibilityLabel,
  disabled = false,
}: StringListEditorProps) {
  const { colors } = useTheme();
  const rows = values?.length ? values : [''];
  // A generated or imported text can exceed the limit. It can then be shortened, but not extended.
  const limitOf = (text: string) => Math.max(maxLength, text.length);
  const edit = (index: number, text: string) =>
    onChange(rows.map((row, i) => (i === index ? cutText(text, limitOf(row)) : row)));
  const remove = (index: number) => {
    const rest = rows.filter((_, i) => i !== index);
    onChange(rest.length > 0 ? rest : ['']);
  };

  return (
    <View style={styles.list}>
      {rows.map((text, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two rows can have the same text
        <View key={index} style={styles.row}>
          <View style={[creationFormSharedStyles.inputWrap, styles.box]}>
            <TextInputExt.Native
              value={text}
              onChangeText={(next) => edit(index, next)}
              placeholder={placeholder}
              maxLength={limitOf(text)}
              editable={!disabled}
              accessibilityLabel={`${accessibilityLabel}${index + 1}`}
              style={creationFormSharedStyles.input}
            />
          </View>
          <PressableExt
            accessibilityLabel={`删除${accessibilityLabel}${index + 1}`}
            disabled={disabled}
            hitSlop={{ left: 8, right: 8 }}
            onPress={() => remove(index)}
            style={[styles.remove, disabled && styles.disabled]}
          >
            <Icon name="minus-circle-outline" size={20} color={colors.textSecondaryOnLight} />
          </PressableExt>
        </View>
      ))}
      <AddEntryButton
        label="添加一条 +"
        accessibilityLabel={`添加${accessibilityLabel}`}
        disabled={disabled}
        onPress={() => onChange([...rows, ''])}
      />
      {/* Keeps a double tap from also removing the next row, which moves up under the finger. */}
      <DoubleTapShield key={rows.length} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  box: { flex: 1 },
  remove: { width: 28, height: 44, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
});
