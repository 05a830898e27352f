import { View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { useSkitPage } from '../saving/useSkitPage';
import { ForkStep2 } from './ForkStep2';
import { OwnSkitStep2 } from './OwnSkitStep2';

type SkitCreateStep2ScreenProps = { searchParams: { forkUserId?: string } };

/** What happens in a story: its cast, setting, opening, narrator and chapters. */
export function SkitCreateStep2Screen({ searchParams }: SkitCreateStep2ScreenProps) {
  const { forkUserId } = searchParams;
  return forkUserId ? <ForkStep2 key={forkUserId} forkUserId={forkUserId} /> : <OwnStep2 />;
}

function OwnStep2() {
  const workKey = useSkitPage();
  if (workKey === null) return <View style={creationFormSharedStyles.root} />;
  return <OwnSkitStep2 key={workKey} />;
}
