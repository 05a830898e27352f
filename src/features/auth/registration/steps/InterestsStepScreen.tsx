import { useState } from 'react';
import { parseInterests, stringifyInterests } from '@/shared/account/registration';
import { MultiSelectGridWidget } from '@/ui/pickers/MultiSelectGridWidget';
import { INTEREST_OPTIONS } from '../options';
import { RegistrationLayout } from '../RegistrationLayout';
import { useRegistrationStore } from '../useRegistrationStore';

export function InterestsStepScreen() {
  const { registInfo, setField } = useRegistrationStore();
  const [interests, setInterests] = useState(() => parseInterests(registInfo.interests));
  return (
    <RegistrationLayout
      title="兴趣爱好"
      description="你在生活中最感兴趣的是什么？"
      registField="interests"
      onNext={() => setField('interests', stringifyInterests(interests))}
      nextButtonText="完成"
      nextButtonDisabled={interests.length === 0}
    >
      <MultiSelectGridWidget
        value={interests}
        onChange={setInterests}
        options={INTEREST_OPTIONS}
        columns={2}
      />
    </RegistrationLayout>
  );
}
