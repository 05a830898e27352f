import { OwnSkit } from '../OwnSkit';
import { ForkStep3 } from './ForkStep3';
import { OwnSkitStep3 } from './OwnSkitStep3';

type SkitCreateStep3ScreenProps = { searchParams: { forkUserId?: string; workId?: string } };

/** The last step of the story editor: cover, title and other texts. */
export function SkitCreateStep3Screen({ searchParams }: SkitCreateStep3ScreenProps) {
  const { forkUserId, workId } = searchParams;
  if (forkUserId) return <ForkStep3 key={forkUserId} forkUserId={forkUserId} />;
  return <OwnSkit workId={workId} Step={OwnSkitStep3} />;
}
