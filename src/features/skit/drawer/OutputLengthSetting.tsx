import { SettingSegmentedRow } from '@/features/sessions/appearance/SettingSegmentedRow';
import { useUserHabit } from '@/platform/user/habit/useUserHabit';
import {
  SKIT_OUTPUT_LENGTH_LABELS,
  SKIT_OUTPUT_LENGTH_UI_OPTIONS,
  SkitOutputLength,
} from '@/shared/generation/habit';

const OPTIONS = SKIT_OUTPUT_LENGTH_UI_OPTIONS.map((value) => ({
  value,
  label: SKIT_OUTPUT_LENGTH_LABELS[value],
  style: value === SkitOutputLength.Extra && { flex: 1.35 },
}));

export function OutputLengthSetting({ last = true }: { last?: boolean }) {
  const { outputLength, setOutputLength } = useUserHabit();
  return (
    <SettingSegmentedRow
      label="输出字数"
      value={outputLength}
      options={OPTIONS}
      onChange={setOutputLength}
      showBottomBorder={!last}
      trackName="剧本设置输出字数"
      trackExtraKey="output_length"
    />
  );
}
