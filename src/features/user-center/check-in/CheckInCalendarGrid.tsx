import { StyleSheet, Text, View } from 'react-native';
import { dayjs, displayDate } from '@/shared/dates';
import { Icon } from '@/ui/controls/Icon';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { buildCalendarCells, createDayMarker, type DayMark } from './calendar';

const WEEKDAYS = ['日', '一', '二', '三', '四', '五', '六'];
const SPOKEN_MARKS: Record<DayMark, string> = {
  signed: '，已签到',
  missed: '，未签到',
  today: '，今天',
  plain: '',
};

type CheckInCalendarGridProps = {
  /** In the format "YYYY-MM". */
  month: string;
  checkInDates: readonly string[];
};

export function CheckInCalendarGrid({ month, checkInDates }: CheckInCalendarGridProps) {
  const markOf = createDayMarker({ month, checkInDates, today: displayDate() });
  return (
    <View>
      <Text style={styles.month}>{dayjs.utc(`${month}-01`).format('YYYY年M月')}</Text>
      <View style={styles.grid}>
        {WEEKDAYS.map((weekday) => (
          <View key={weekday} style={styles.cell}>
            <Text style={styles.weekday}>{weekday}</Text>
          </View>
        ))}
        {buildCalendarCells(month).map(({ key, day, dateKey }) => (
          <View key={key} style={styles.cell}>
            {dateKey && <Day day={day} mark={markOf(dateKey)} />}
          </View>
        ))}
      </View>
    </View>
  );
}

function Day({ day, mark }: { day: number | null; mark: DayMark }) {
  return (
    <View
      accessible
      accessibilityRole="text"
      accessibilityLabel={`${day}日${SPOKEN_MARKS[mark]}`}
      style={[styles.day, dayStyles[mark]]}
    >
      {mark === 'signed' && <Icon name="heart" size={14} color="#FFFFFF" />}
      {mark === 'missed' && <Icon name="heart-broken" size={18} color="#9E8E88" />}
      {(mark === 'today' || mark === 'plain') && <Text style={styles.number}>{day}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  month: {
    fontSize: 15,
    lineHeight: 22,
    fontWeight: '600',
    textAlign: 'center',
    color: USER_CENTER_COLORS.textStrong,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 4 },
  cell: { width: `${100 / 7}%`, height: 36, alignItems: 'center', justifyContent: 'center' },
  weekday: { fontSize: 12, lineHeight: 18, color: USER_CENTER_COLORS.textSecondary },
  day: { alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 13, lineHeight: 18, color: USER_CENTER_COLORS.text },
});

const dayStyles = StyleSheet.create({
  signed: { width: 28, height: 28, borderRadius: 14, backgroundColor: '#FF6B6B' },
  missed: {
    width: 28,
    height: 28,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: '#D7CCC8',
    backgroundColor: '#EFEBE9',
  },
  today: { width: 32, height: 32, borderWidth: 2, borderRadius: 16, borderColor: '#FFB74D' },
  plain: {},
});
