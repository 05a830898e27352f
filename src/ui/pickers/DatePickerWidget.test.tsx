import { act, fireEvent, render, screen } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { useState } from 'react';
import { ScrollView, Text } from 'react-native';
import { DatePickerWidget } from './DatePickerWidget';
import { WHEEL_ROW_HEIGHT } from './wheelMetrics';

function Picker({ start }: { start: string }) {
  const [date, setDate] = useState(() => dayjs(start).toDate());
  return (
    <>
      <DatePickerWidget
        value={date}
        onChange={setDate}
        minimumDate={new Date(2000, 0, 1)}
        maximumDate={new Date(2026, 11, 23)}
      />
      <Text testID="value">{dayjs(date).format('YYYY-MM-DD')}</Text>
    </>
  );
}

const getRow = (text: string) => screen.getByText(text, { includeHiddenElements: true });
/** Returns the wheel that contains `rowText`. */
function getWheel(rowText: string) {
  let wheel = getRow(rowText);
  while (wheel.type !== 'RCTScrollView' && wheel.parent) wheel = wheel.parent;
  return wheel;
}
const eventAt = (row: number) => ({
  nativeEvent: { contentOffset: { x: 0, y: row * WHEEL_ROW_HEIGHT } },
});
const scrollTo = (rowText: string, row: number) =>
  fireEvent.scroll(getWheel(rowText), eventAt(row));
const waitForRest = () => act(async () => jest.advanceTimersByTime(1000));
const expectDate = (text: string) => expect(screen.getByTestId('value')).toHaveTextContent(text);

beforeEach(() => jest.useFakeTimers());

test('restores the day after a turning month wheel has passed a shorter month', async () => {
  await render(<Picker start="2024-01-31" />);
  await scrollTo('1月', 1);
  expectDate('2024-02-29');
  await scrollTo('1月', 2);
  expectDate('2024-03-31');
  await waitForRest();
  expectDate('2024-03-31');
});

test('keeps a day that the user selects while the month wheel is still turning', async () => {
  await render(<Picker start="2024-01-10" />);
  await scrollTo('1月', 1);
  await scrollTo('15日', 14);
  await scrollTo('1月', 2);
  await waitForRest();
  expectDate('2024-03-15');
});

test('keeps both rows if two wheels report them before the next render', async () => {
  await render(<Picker start="2024-01-10" />);
  await act(async () => {
    getWheel('1月').props.onScroll(eventAt(1));
    getWheel('15日').props.onScroll(eventAt(14));
  });
  await waitForRest();
  expectDate('2024-02-15');
});

test('ignores a stale position of the day wheel after a shorter month has passed', async () => {
  await render(<Picker start="2024-01-31" />);
  await scrollTo('1月', 1);
  await scrollTo('1月', 2);
  await scrollTo('15日', 28);
  await scrollTo('1月', 3);
  await waitForRest();
  expectDate('2024-04-30');
});

test('keeps a tapped row selected while the wheel still reports its old position', async () => {
  await render(<Picker start="2026-12-23" />);
  await scrollTo('2026年', 26);
  await fireEvent.press(getRow('2025年'));
  await scrollTo('2026年', 26);
  await waitForRest();
  expectDate('2025-12-23');
});

test('scrolls to the selected day again once Android has laid out new rows', async () => {
  await render(<Picker start="2024-01-31" />);
  const move = jest.spyOn(ScrollView.prototype, 'scrollTo').mockClear();
  await fireEvent(getWheel('31日'), 'contentSizeChange');
  await waitForRest();
  expect(move).toHaveBeenLastCalledWith({ y: 30 * WHEEL_ROW_HEIGHT, animated: false });
});
