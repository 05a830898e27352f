import { useState } from 'react';
import { LocationPickerWidget } from '@/ui/pickers/LocationPickerWidget';
import { RegistrationLayout } from '../RegistrationLayout';
import { useRegistrationStore } from '../useRegistrationStore';

export function BirthPlaceStepScreen() {
  const { registInfo, setField } = useRegistrationStore();
  const [place, setPlace] = useState({ address: registInfo.birthplace ?? '', coordinates: '' });
  const birthplace = place.address.trim();
  return (
    <RegistrationLayout
      title="出生地"
      description="出生地用于命理推算，请尽量填写准确。"
      registField="birthplace"
      onNext={() => setField('birthplace', birthplace)}
      nextButtonDisabled={birthplace === ''}
    >
      <LocationPickerWidget value={place} onChange={setPlace} />
    </RegistrationLayout>
  );
}
