import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import type { VoiceChoice } from '@/shared/creation/types';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useSpokenValue } from '@/ui/controls/useSpokenValue';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { openVoicePickerSheet } from './openVoicePickerSheet';

type CreationVoiceSectionProps = {
  value: VoiceChoice | null | undefined;
  onChange: (voice: VoiceChoice) => void;
  /** If absent, the user can change the chosen voice, but not remove it. */
  onClear?: () => void;
  disabled?: boolean;
  title?: string;
  placeholder?: string;
  /** The name of the voice that is used if none is chosen. */
  fallbackLabel?: string;
  accessibilityLabel?: string;
  source?: string;
  sheetTitleCreate?: string;
  sheetTitleEdit?: string;
  children?: ReactNode;
};

/** The row of a creation form that shows the chosen voice and opens the picker. */
export function CreationVoiceSection({
  value,
  onChange,
  onClear,
  disabled = false,
  title = '音色',
  placeholder = '点击选择音色',
  fallbackLabel,
  accessibilityLabel = '选择音色',
  source = 'creation-workbench',
  sheetTitleCreate,
  sheetTitleEdit,
  children,
}: CreationVoiceSectionProps) {
  const { colors } = useTheme();
  const guard = usePressGuard();
  const newest = useNewest({ value, onChange, onClear });

  const chosen = value?.voice_material_id
    ? { ...value, display_name: value.display_name || '已选音色' }
    : undefined;
  const name = chosen?.display_name ?? fallbackLabel;
  const isClearable = Boolean(chosen && onClear);
  const spoken = useSpokenValue(name ?? '');

  const choose = async () => {
    const result = await openVoicePickerSheet({
      mode: chosen ? 'edit' : 'create',
      source,
      sheetTitle: chosen ? sheetTitleEdit : sheetTitleCreate,
      initial: chosen,
      onVoiceDeleted: (id) => {
        const { value, onClear } = newest.current;
        if (value?.voice_material_id === id) onClear?.();
      },
    });
    if (!result.ok) return;
    newest.current.onChange(result.data);
    message.success(`已设置声音：${result.data.display_name}`);
  };

  return (
    <FormSection title={title}>
      <View style={disabled && styles.disabled}>
        <PressableExt
          accessibilityLabel={accessibilityLabel}
          {...spoken.control}
          disabled={disabled}
          onPress={() => void guard(choose)}
          style={[creationFormSharedStyles.inputWrap, styles.row]}
        >
          <Text
            {...spoken.source}
            numberOfLines={1}
            style={[
              styles.text,
              name ? [styles.name, { color: colors.onSurface }] : { color: colors.textPlaceholder },
            ]}
          >
            {name || placeholder}
          </Text>
          {isClearable && <View style={styles.clearPlace} />}
          <Icon name="chevron-right" size={CHEVRON_SIZE} color={colors.textTertiaryOnLight} />
        </PressableExt>
        {/* Outside the row's button, because screen readers skip buttons inside another one. */}
        {isClearable && (
          <PressableExt
            accessibilityLabel="清空音色"
            disabled={disabled}
            hitSlop={6}
            onPress={onClear}
            style={styles.clear}
          >
            <Icon name="close" size={20} color={colors.textSecondaryOnLight} />
          </PressableExt>
        )}
        {!isClearable && <DoubleTapShield />}
      </View>
      {children}
    </FormSection>
  );
}

const ROW_PADDING = 12;
const CHEVRON_SIZE = 22;
const CLEAR_SIZE = 36;

const styles = StyleSheet.create({
  disabled: { opacity: 0.5 },
  row: { paddingHorizontal: ROW_PADDING },
  text: { flex: 1, fontSize: 15, lineHeight: 22 },
  name: { fontWeight: '600' },
  clearPlace: { width: CLEAR_SIZE },
  clear: {
    position: 'absolute',
    top: 6,
    right: ROW_PADDING + CHEVRON_SIZE,
    width: CLEAR_SIZE,
    height: CLEAR_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
