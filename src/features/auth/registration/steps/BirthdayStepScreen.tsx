import { useState } from 'react';
import { dateStringToDate, dayjs } from '@/shared/dates';
import { DatePickerWidget } from '@/ui/pickers/DatePickerWidget';
import { RegistrationLayout } from '../RegistrationLayout';
import { useRegistrationStore } from '../useRegistrationStore';

const DEFAULT_BIRTHDAY = dayjs().subtract(18, 'year').toDate();

export function BirthdayStepScreen() {
  const { registInfo, setField } = useRegistrationStore();
  const [birthday, setBirthday] = useState(
    () => dateStringToDate(registInfo.birthday) ?? DEFAULT_BIRTHDAY,
  );
  return (
    <RegistrationLayout
      title="阳历生日"
      description={
        '请填写公历（阳历）出生日期；系统将据此推算农历、八字、星座与属相。\n它也将决定你的初始命理与占卜影响。'
      }
      registField="birthday"
      onNext={() => setField('birthday', dayjs(birthday).format('YYYY-MM-DD'))}
    >
      <DatePickerWidget value={birthday} onChange={setBirthday} maximumDate={new Date()} />
    </RegistrationLayout>
  );
}
