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
  /** Nobody for what the server itself has to say. */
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

/** What people are told about their posts and works. */
export class Notices {
  private all: Notice[] = [];
  private readonly tick = startClock();

  constructor(private readonly world: { blocks: Blocks; users: Users }) {}

  add(fields: NewNotice): Notice {
    const notice: Notice = {
      ...fields,
      id: generateId('notice'), // clients remember the ids that they have shown, also of earlier runs
      createdAt: this.tick(),
      isRead: false,
    };
    this.all.push(notice);
    return notice;
  }

  /** Tells somebody what another has done, if they want to hear of it. */
  tell(notice: NewNotice & { actorId: string }): void {
    if (this.isWanted(notice.userId, notice.actorId)) this.add(notice);
  }

  /** Nobody hears of what they did themselves, nor of somebody whom they have blocked. */
  isWanted(userId: string, actorId: string): boolean {
    const { blocks, users } = this.world;
    const isHidden = userId === actorId || blocks.has(userId, 'user', actorId);
    return !isHidden && users.findActive(userId) !== undefined;
  }

  /** There is more to it now: it comes up again as unread. */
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

  /** For what has been taken back or deleted. */
  withdraw(isMeant: (notice: Notice) => boolean): void {
    this.all = this.all.filter((notice) => !isMeant(notice));
  }
}
