import { OwnSkit } from '../OwnSkit';
import { ForkStep2 } from './ForkStep2';
import { OwnSkitStep2 } from './OwnSkitStep2';

type SkitCreateStep2ScreenProps = { searchParams: { forkUserId?: string; workId?: string } };

/** The first step of the story editor: cast, setting, narrator and chapters. */
export function SkitCreateStep2Screen({ searchParams }: SkitCreateStep2ScreenProps) {
  const { forkUserId, workId } = searchParams;
  if (forkUserId) return <ForkStep2 key={forkUserId} forkUserId={forkUserId} />;
  return <OwnSkit workId={workId} Step={OwnSkitStep2} />;
}
