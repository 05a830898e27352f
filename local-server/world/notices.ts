import { generateId } from '@/shared/ids';
import type { ForumEntityType } from '@/shared/social/moderation';
import { getNotificationTypesByScene, type NotificationType } from '@/shared/social/notifications';
import type { Blocks } from './blocks';
import { startClock } from './startClock';
import type { Users } from './users';

export type Notice = {
  id: string;
  userId: string;
  type: NotificationType;
  /**
   * The user or character who caused the notice. Undefined if the server caused it, or if it
   * combines the likes of a work.
   */
  actorId?: string;
  title?: string;
  content: string;
  relatedType: ForumEntityType;
  relatedId: string;
  contextId?: string;
  createdAt: number;
  isRead: boolean;
};

type NewNotice = Omit<Notice, 'id' | 'createdAt' | 'isRead'>;

/** The notifications of all users. */
export class Notices {
  private all: Notice[] = [];
  private readonly tick = startClock();

  constructor(private readonly world: { blocks: Blocks; users: Users }) {}

  add(fields: NewNotice): Notice {
    const notice: Notice = {
      ...fields,
      id: generateId('notice'), // unique across restarts, because clients remember shown ids
      createdAt: this.tick(),
      isRead: false,
    };
    this.all.push(notice);
    return notice;
  }

  /** Like `add`, but skips the notice if `isWanted` returns false. */
  notify(notice: NewNotice & { actorId: string }): void {
    if (this.isWanted(notice.userId, notice.actorId)) this.add(notice);
  }

  /**
   * Returns false for the user's own actions and for blocked actors. Also returns false if `userId`
   * belongs to a character or a deleted user.
   */
  isWanted(userId: string, actorId: string): boolean {
    const { blocks, users } = this.world;
    const isHidden = userId === actorId || blocks.has(userId, 'user', actorId);
    return !isHidden && users.findActive(userId) !== undefined;
  }

  /** Makes the notice new and unread again, for example after another like. */
  renew(notice: Notice): Notice {
    return Object.assign(notice, { createdAt: this.tick(), isRead: false });
  }

  find(id: string, userId: string): Notice | undefined {
    return this.all.find((notice) => notice.id === id && notice.userId === userId);
  }

  list(userId: string, scene = ''): Notice[] {
    const types = getNotificationTypesByScene(scene);
    return this.all.filter((notice) => notice.userId === userId && types?.includes(notice.type));
  }

  /** Deletes the matching notices, for example after a like was removed. */
  withdraw(matches: (notice: Notice) => boolean): void {
    this.all = this.all.filter((notice) => !matches(notice));
  }
}
