import { clampDate, type DateBounds, dateWheelsFor, turnDate } from './dateWheels';
import { WheelColumn } from './WheelColumn';
import { WheelFrame } from './WheelFrame';

type DatePickerWidgetProps = DateBounds & {
  value: Date;
  onChange: (value: Date) => void;
  disabled?: boolean;
};

export function DatePickerWidget({
  value,
  onChange,
  minimumDate,
  maximumDate,
  disabled = false,
}: DatePickerWidgetProps) {
  const bounds = { minimumDate, maximumDate };
  const shown = clampDate(value, bounds);
  const { years, months, days } = dateWheelsFor(shown, bounds);
  const turn = (turned: Parameters<typeof turnDate>[1]) =>
    onChange(turnDate(shown, turned, bounds));
  return (
    <WheelFrame>
      <WheelColumn
        label="年"
        rows={years.map((year) => `${year}年`)}
        index={years.indexOf(shown.getFullYear())}
        onIndexChange={(index) => turn({ year: years[index] })}
        disabled={disabled}
      />
      <WheelColumn
        label="月"
        rows={months.map((month) => `${month}月`)}
        index={months.indexOf(shown.getMonth() + 1)}
        onIndexChange={(index) => turn({ month: months[index] })}
        disabled={disabled}
      />
      <WheelColumn
        label="日"
        rows={days.map((day) => `${day}日`)}
        index={days.indexOf(shown.getDate())}
        onIndexChange={(index) => turn({ day: days[index] })}
        disabled={disabled}
      />
    </WheelFrame>
  );
}
