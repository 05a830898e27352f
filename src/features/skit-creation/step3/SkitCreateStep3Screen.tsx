import { View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { useSkitPage } from '../saving/useSkitPage';
import { ForkStep3 } from './ForkStep3';
import { OwnSkitStep3 } from './OwnSkitStep3';

type SkitCreateStep3ScreenProps = { searchParams: { forkUserId?: string } };

/** How a story is shown to its readers, and its release. */
export function SkitCreateStep3Screen({ searchParams }: SkitCreateStep3ScreenProps) {
  const { forkUserId } = searchParams;
  return forkUserId ? <ForkStep3 key={forkUserId} forkUserId={forkUserId} /> : <OwnStep3 />;
}

function OwnStep3() {
  const workKey = useSkitPage();
  if (workKey === null) return <View style={creationFormSharedStyles.root} />;
  return <OwnSkitStep3 key={workKey} />;
}
