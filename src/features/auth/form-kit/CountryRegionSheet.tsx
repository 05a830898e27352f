import { memo } from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { PHONE_COUNTRY_OPTIONS, type PhoneCountryOption } from '@/shared/account/phone-countries';
import { TrackEventType } from '@/shared/analytics/events';
import { T } from '@/shared/i18n/translate';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { AuthSheet } from './AuthSheet';

type CountryRegionSheetProps = {
  visible: boolean;
  selectedDialCode: string;
  onClose: () => void;
  /** Has to close the sheet as well. */
  onSelect: (option: PhoneCountryOption) => void;
};

const { colors } = CURRENT_THEME;

export const CountryRegionSheet = memo(function CountryRegionSheet({
  visible,
  selectedDialCode,
  onClose,
  onSelect,
}: CountryRegionSheetProps) {
  const maxHeight = Math.max(useWindowDimensions().height * 0.7 - 120, 120);
  return (
    <AuthSheet visible={visible} title="国家/地区" trackName="国家地区弹框" onClose={onClose}>
      <ScrollViewExt style={{ maxHeight }}>
        {PHONE_COUNTRY_OPTIONS.map((option) => {
          const { dialCode, nameKey } = option;
          const isSelected = dialCode === selectedDialCode;
          return (
            <TrackReport
              key={dialCode}
              name="选择国家地区"
              event={TrackEventType.Click}
              extra={{ dial_code: dialCode }}
            >
              <PressableExt
                accessibilityRole="radio"
                accessibilityState={{ checked: isSelected }}
                onPress={() => onSelect(option)}
                style={({ pressed }) => [styles.row, pressed && styles.pressed]}
              >
                <Text style={styles.name}>{T(nameKey)}</Text>
                <Text style={styles.dialCode}>{dialCode}</Text>
                {isSelected && <Icon name="check" size={20} color={colors.primary} />}
              </PressableExt>
            </TrackReport>
          );
        })}
      </ScrollViewExt>
    </AuthSheet>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    paddingHorizontal: 20,
  },
  pressed: { backgroundColor: colors.surfaceMuted },
  name: { flex: 1, fontSize: 17, color: colors.onSurface },
  dialCode: { fontSize: 15, color: colors.textTertiaryOnLight },
});
