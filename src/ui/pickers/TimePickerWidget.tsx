import { WheelColumn } from './WheelColumn';
import { WheelFrame } from './WheelFrame';

type TimePickerWidgetProps = {
  value: Date;
  onChange: (value: Date) => void;
  disabled?: boolean;
};

const twoDigits = (number: number) => String(number).padStart(2, '0');
const HOURS = Array.from({ length: 24 }, (_, hour) => `${twoDigits(hour)}时`);
const MINUTES = Array.from({ length: 60 }, (_, minute) => `${twoDigits(minute)}分`);

export function TimePickerWidget({ value, onChange, disabled = false }: TimePickerWidgetProps) {
  const turn = (hours: number, minutes: number) => {
    const next = new Date(value);
    next.setHours(hours, minutes, 0, 0);
    onChange(next);
  };
  return (
    <WheelFrame>
      <WheelColumn
        label="时"
        rows={HOURS}
        index={value.getHours()}
        onIndexChange={(hours) => turn(hours, value.getMinutes())}
        disabled={disabled}
      />
      <WheelColumn
        label="分"
        rows={MINUTES}
        index={value.getMinutes()}
        onIndexChange={(minutes) => turn(value.getHours(), minutes)}
        disabled={disabled}
      />
    </WheelFrame>
  );
}
