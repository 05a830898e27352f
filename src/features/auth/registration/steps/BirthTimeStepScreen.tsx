import { useState } from 'react';
import { dayjs, timeStringToDate } from '@/shared/dates';
import { TimePickerWidget } from '@/ui/pickers/TimePickerWidget';
import { RegistrationLayout } from '../RegistrationLayout';
import { useRegistrationStore } from '../useRegistrationStore';

export function BirthTimeStepScreen() {
  const { registInfo, setField, skipRegistField } = useRegistrationStore();
  const [birthtime, setBirthtime] = useState(() => timeStringToDate(registInfo.birthtime));
  return (
    <RegistrationLayout
      title="出生时刻"
      description="填写正确出生时刻有助于提高占卜准确度。"
      registField="birthtime"
      onNext={() => setField('birthtime', dayjs(birthtime).format('HH:mm:ss'))}
      onSkip={() => skipRegistField('birthtime')}
      skipButtonText="暂不清楚出生时刻"
    >
      <TimePickerWidget value={birthtime} onChange={setBirthtime} />
    </RegistrationLayout>
  );
}
