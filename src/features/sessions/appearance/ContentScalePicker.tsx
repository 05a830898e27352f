import { memo } from 'react';
import {
  CONTENT_SCALE_LABELS,
  CONTENT_SCALE_UI_OPTIONS,
  ContentScale,
} from '@/shared/chat/sessions';
import type { ColorTone } from '@/shared/color-tone';
import { requestContentScaleChange } from './contentScale';
import { SettingSegmentedRow } from './SettingSegmentedRow';

type ContentScalePickerProps = {
  selectedScale: ContentScale;
  onChange: (scale: ContentScale) => void;
  theme?: ColorTone;
  saving?: boolean;
  padded?: boolean;
  showBottomBorder?: boolean;
};

const OPTIONS = CONTENT_SCALE_UI_OPTIONS.map((value) => ({
  value,
  label: CONTENT_SCALE_LABELS[value],
  style: value === ContentScale.Restricted && { flex: 1.4 },
}));

export const ContentScalePicker = memo(function ContentScalePicker({
  selectedScale,
  onChange,
  saving = false,
  ...rowProps
}: ContentScalePickerProps) {
  return (
    <SettingSegmentedRow
      {...rowProps}
      label="内容尺度"
      value={selectedScale}
      options={OPTIONS}
      disabled={saving}
      onChange={(content_scale) =>
        requestContentScaleChange({
          selectedScale,
          content_scale,
          onChange,
          saving,
          theme: rowProps.theme,
        })
      }
      trackName="对话设置内容尺度"
      trackExtraKey="content_scale"
    />
  );
});
