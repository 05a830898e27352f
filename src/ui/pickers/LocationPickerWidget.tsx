import { StyleSheet } from 'react-native';
import { T } from '@/shared/i18n/translate';
import { TextInputExt } from '@/ui/controls/TextInputExt';

export type LocationPickerValue = { address: string; coordinates: string };

type LocationPickerWidgetProps = {
  value: LocationPickerValue;
  onChange: (value: LocationPickerValue) => void;
  disabled?: boolean;
};

export function LocationPickerWidget({
  value,
  onChange,
  disabled = false,
}: LocationPickerWidgetProps) {
  return (
    <TextInputExt
      mode="outlined"
      label={T('出生地')}
      placeholder={T('例如：上海市浦东新区')}
      value={value.address}
      onChangeText={(address: string) => onChange({ ...value, address })}
      disabled={disabled}
      maxLength={100} // the server refuses longer texts
      multiline
      numberOfLines={3}
      style={styles.field}
    />
  );
}

const styles = StyleSheet.create({
  field: { minHeight: 80 },
});
