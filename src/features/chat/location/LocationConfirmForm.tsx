import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
import type { LocationDraft } from './buildPlaceFromGeocode';

/** Mutates `draft` on every change, because the caller reads it after the dialog has closed. */
export function LocationConfirmForm({ draft }: { draft: LocationDraft }) {
  const [shown, setShown] = useState(draft);
  const change = (patch: Partial<LocationDraft>) => {
    Object.assign(draft, patch);
    setShown({ ...draft });
  };
  return (
    <View style={styles.form}>
      <Text style={styles.label}>地点名称</Text>
      <TextInputExt.Native
        accessibilityLabel="地点名称"
        placeholder="地点名称"
        value={shown.place}
        onChangeText={(place) => change({ place })}
        style={styles.field}
      />
      <Text style={styles.label}>详细地址</Text>
      <TextInputExt.Native
        accessibilityLabel="详细地址"
        placeholder="详细地址"
        multiline
        value={shown.address}
        onChangeText={(address) => change({ address })}
        style={[styles.field, styles.address]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { minWidth: 260, gap: 8 },
  label: { fontSize: 13, lineHeight: 18, color: CURRENT_THEME.colors.textSecondaryOnLight },
  field: {
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 8,
    fontSize: 15,
    lineHeight: 22,
    color: CURRENT_THEME.colors.textPrimaryOnLight,
    backgroundColor: CURRENT_THEME.colors.surfaceMuted,
  },
  address: { minHeight: 64, textAlignVertical: 'top' }, // fits an address of two lines
});
