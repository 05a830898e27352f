import { useRef } from 'react';
import { clampDate, type DateBounds, type DateChange, dateWheelsFor, turnDate } from './dateWheels';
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
  // While a wheel turns, all changes apply to the date from before the turn. Otherwise, a turn from
  // January 31 to March couldn't end on March 31, because it passes February.
  const start = useRef(shown);
  const changes = useRef<DateChange>({});
  // Wheels that move at the same time can report rows before the next render.
  const newest = useRef(shown);
  newest.current = shown;
  const turn = (change: DateChange, isNewTurn: boolean) => {
    if (isNewTurn) start.current = newest.current;
    changes.current = isNewTurn ? change : { ...changes.current, ...change };
    newest.current = turnDate(start.current, changes.current, bounds);
    onChange(newest.current);
  };
  return (
    <WheelFrame>
      <WheelColumn
        label="年"
        rows={years.map((year) => `${year}年`)}
        index={years.indexOf(shown.getFullYear())}
        onIndexChange={(index, isNewTurn) => turn({ year: years[index] }, isNewTurn)}
        disabled={disabled}
      />
      <WheelColumn
        label="月"
        rows={months.map((month) => `${month}月`)}
        index={months.indexOf(shown.getMonth() + 1)}
        onIndexChange={(index, isNewTurn) => turn({ month: months[index] }, isNewTurn)}
        disabled={disabled}
      />
      <WheelColumn
        label="日"
        rows={days.map((day) => `${day}日`)}
        index={days.indexOf(shown.getDate())}
        onIndexChange={(index, isNewTurn) => turn({ day: days[index] }, isNewTurn)}
        disabled={disabled}
      />
    </WheelFrame>
  );
}
