import { createTypedDrafts } from '@/platform/session/createTypedDrafts';
import type { EarningsWithdrawContact } from '@/shared/energy/earnings';
import { usePageLeft } from '@/ui/hooks/usePageLeft';

type EarningsDraft = {
  /** The amount. */
  text: string;
  /** Null until the user changes the offered one. */
  contact: EarningsWithdrawContact | null;
};

const drafts = createTypedDrafts<EarningsDraft>(
  { text: '', contact: null },
  ({ text, contact }) => text !== '' || contact !== null,
);

/** What is typed on a page lasts as long as the page, also through a sign-in on the way. */
export function useEarningsDraft(page: 'convert' | 'withdraw') {
  usePageLeft(() => drafts.clear(page));
  return {
    ...drafts.useDraft(page),
    write: (changes: Partial<EarningsDraft>) => drafts.write(page, changes),
    /** Leaves an amount that has been typed since. */
    forgetAmount: (sent: string) => {
      if (drafts.read(page).text === sent) drafts.write(page, { text: '' });
    },
  };
}
