import { useState } from 'react';
import { GenderPickerWidget } from '@/ui/pickers/GenderPickerWidget';
import { GENDER_OPTIONS } from '../options';
import { RegistrationLayout } from '../RegistrationLayout';
import { useRegistrationStore } from '../useRegistrationStore';

export function GenderStepScreen() {
  const { registInfo, setField } = useRegistrationStore();
  const [gender, setGender] = useState(registInfo.gender);
  return (
    <RegistrationLayout
      title="性别"
      description="性别用于关系判断与分析。"
      registField="gender"
      onNext={() => setField('gender', gender)}
      nextButtonDisabled={gender === undefined}
    >
      <GenderPickerWidget value={gender} onChange={setGender} options={GENDER_OPTIONS} />
    </RegistrationLayout>
  );
}
