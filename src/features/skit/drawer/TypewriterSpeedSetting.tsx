import { SettingSegmentedRow } from '@/features/sessions/appearance/SettingSegmentedRow';
import {
  USER_HABIT_TYPEWRITER_SPEED_LABELS,
  USER_HABIT_TYPEWRITER_SPEED_OPTIONS,
} from '@/platform/user/habit/typewriterSpeeds';
import { useUserHabit } from '@/platform/user/habit/useUserHabit';

const OPTIONS = USER_HABIT_TYPEWRITER_SPEED_OPTIONS.map((value) => ({
  value,
  label: USER_HABIT_TYPEWRITER_SPEED_LABELS[value],
}));

export function TypewriterSpeedSetting() {
  const { typewriterSpeed, setTypewriterSpeed } = useUserHabit();
  return (
    <SettingSegmentedRow
      label="打字机效果"
      value={typewriterSpeed}
      options={OPTIONS}
      onChange={setTypewriterSpeed}
      trackName="剧本设置打字机速度"
      trackExtraKey="typewriter_speed"
    />
  );
}
