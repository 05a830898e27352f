import { showFailure } from '@/ui/overlays/showFailure';
import { withLoading } from '@/ui/overlays/toast/message';
import {
  type ChatFriendSession,
  type EnsureChatFriendOptions,
  ensureChatFriend,
} from './ensureChatFriend';

type Entry = {
  userId: string;
  /** Where it leads; with the user it tells one entry from another. */
  destination: string;
  /** Null shows no loading toast. */
  loadingText: string | null;
  errorPrefix: string;
  friendOptions: EnsureChatFriendOptions;
  navigate: (session: ChatFriendSession) => void;
};

type RunningEntry = Pick<Entry, 'userId' | 'destination'> & { finished: Promise<void> };

let newest: RunningEntry | undefined;

/**
 * Makes friends with somebody and opens a page of theirs; failures are shown, not passed on. A
 * second press joins the first, and an entry that another one has overtaken leads nowhere.
 */
export function enterAsFriend(entry: Entry): Promise<void> {
  const { userId, destination } = entry;
  if (newest?.userId === userId && newest.destination === destination) return newest.finished;
  const running: RunningEntry = {
    userId,
    destination,
    finished: enter(entry, () => newest === running).finally(() => {
      if (newest === running) newest = undefined;
    }),
  };
  newest = running;
  return running.finished;
}

async function enter(
  { userId, loadingText, errorPrefix, friendOptions, navigate }: Entry,
  isNewest: () => boolean,
): Promise<void> {
  const befriend = () => ensureChatFriend(userId, friendOptions);
  try {
    const session = await (loadingText === null ? befriend() : withLoading(loadingText, befriend));
    if (isNewest()) navigate(session);
  } catch (error) {
    if (isNewest()) showFailure(`${errorPrefix}：`, error);
  }
}
