import { useState } from 'react';
import { OptionGridWidget } from '@/ui/pickers/OptionGridWidget';
import { RELATIONSHIP_OPTIONS } from '../options';
import { RegistrationLayout } from '../RegistrationLayout';
import { useRegistrationStore } from '../useRegistrationStore';

export function RelationshipStepScreen() {
  const { registInfo, setField } = useRegistrationStore();
  const [status, setStatus] = useState(registInfo.relationship_status);
  return (
    <RegistrationLayout
      title="关系状态"
      description="哪个词最符合你当前的感情状态？"
      registField="relationship_status"
      onNext={() => setField('relationship_status', status)}
      nextButtonDisabled={status === undefined}
    >
      <OptionGridWidget value={status} onChange={setStatus} options={RELATIONSHIP_OPTIONS} />
    </RegistrationLayout>
  );
}
