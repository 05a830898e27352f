import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { styles as dialogStyles } from '@/ui/overlays/dialog/dialogStyles';
import { GENDER_OPTIONS } from '../../registration/options';
import { COLORS } from '../accountStyles';

type OnSelect = (gender: number) => void;

export function showGenderPicker({ onSelect }: { onSelect: OnSelect }): void {
  dialog.show({
    title: '选择性别',
    content: <GenderRows onSelect={onSelect} />,
    hideConfirm: true,
    showCancel: true,
    cancelText: '取消',
  });
}

function GenderRows({ onSelect }: { onSelect: OnSelect }) {
  return (
    <View style={styles.rows}>
      {GENDER_OPTIONS.map(({ value, label }) => (
        <Fragment key={value}>
          <View style={styles.divider} />
          <TrackReport name="选择性别" event={TrackEventType.Click}>
            <PressableExt
              onPress={() => {
                dialog.hide();
                onSelect(value);
              }}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <Text style={styles.label}>{label}</Text>
            </PressableExt>
          </TrackReport>
        </Fragment>
      ))}
    </View>
  );
}

const { paddingHorizontal, paddingBottom } = dialogStyles.scrollContent;

const styles = StyleSheet.create({
  /** Cancels the dialog's padding, so that the rows reach its edges. */
  rows: { marginHorizontal: -paddingHorizontal, marginBottom: -paddingBottom },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: COLORS.divider },
  row: { minHeight: 52, alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: COLORS.pressed },
  label: { fontSize: 17, color: COLORS.label },
});
