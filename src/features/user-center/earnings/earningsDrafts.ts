import { createTypedDrafts } from '@/platform/session/createTypedDrafts';
import type { EarningsWithdrawContact } from '@/shared/energy/earnings';
import { usePageClosed } from '@/ui/hooks/usePageClosed';

type EarningsDraft = {
  /** The typed amount. */
  text: string;
  /** Null until the user changes the suggested contact. */
  contact: EarningsWithdrawContact | null;
};

const drafts = createTypedDrafts<EarningsDraft>(
  { text: '', contact: null },
  ({ text, contact }) => text !== '' || contact !== null,
);

/** Keeps the input until the user leaves the page, even if they have to sign in again. */
export function useEarningsDraft(page: 'convert' | 'withdraw') {
  usePageClosed(() => drafts.clear(page));
  return {
    ...drafts.useDraft(page),
    write: (changes: Partial<EarningsDraft>) => drafts.write(page, changes),
    /** Clears the sent amount, unless the user has typed another amount since. */
    forgetAmount: (sent: string) => {
      if (drafts.read(page).text === sent) drafts.write(page, { text: '' });
    },
  };
}
