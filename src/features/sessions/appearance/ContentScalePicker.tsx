import { memo } from 'react';
import { Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import {
  CONTENT_SCALE_LABELS,
  CONTENT_SCALE_UI_OPTIONS,
  ContentScale,
} from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { PressableExt } from '@/ui/controls/PressableExt';
import { requestContentScaleChange } from './contentScale';
import { getContentScalePickerStyles } from './contentScalePickerStyles';

type ContentScalePickerProps = {
  selectedScale: ContentScale;
  onChange: (scale: ContentScale) => void;
  theme?: ColorTone;
  saving?: boolean;
  padded?: boolean;
  showBottomBorder?: boolean;
};

/** A finger needs 44, also where the button is drawn lower. */
const TOUCH_SLOP = { top: 5, bottom: 5 };

export const ContentScalePicker = memo(function ContentScalePicker({
  selectedScale,
  onChange,
  theme = ColorTone.Dark,
  saving = false,
  padded = false,
  showBottomBorder = true,
}: ContentScalePickerProps) {
  const styles = getContentScalePickerStyles(theme);
  return (
    <View style={[styles.row, padded && styles.padded, showBottomBorder && styles.bottomBorder]}>
      <Text style={styles.title}>内容尺度</Text>
      <View style={styles.options}>
        {CONTENT_SCALE_UI_OPTIONS.map((content_scale) => {
          const isChosen = content_scale === selectedScale;
          return (
            <TrackReport
              key={content_scale}
              name="对话设置内容尺度"
              exposeKey={content_scale}
              event={[TrackEventType.Expose, TrackEventType.Click]}
              extra={{ content_scale }}
            >
              <PressableExt
                accessibilityRole="button"
                accessibilityState={{ selected: isChosen, disabled: saving }}
                disabled={saving}
                hitSlop={TOUCH_SLOP}
                onPress={() =>
                  requestContentScaleChange({ selectedScale, content_scale, onChange, saving })
                }
                style={({ pressed }) => [
                  styles.option,
                  content_scale === ContentScale.Restricted && styles.wideOption,
                  isChosen && styles.chosenOption,
                  pressed && styles.pressed,
                ]}
              >
                <Text numberOfLines={1} style={[styles.label, isChosen && styles.chosenLabel]}>
                  {CONTENT_SCALE_LABELS[content_scale]}
                </Text>
              </PressableExt>
            </TrackReport>
          );
        })}
      </View>
    </View>
  );
});
