import type { ForumEntityType } from '@/shared/social/moderation';
import { getNotificationTypesByScene, type NotificationType } from '@/shared/social/notifications';
import { countFrom } from './countFrom';
import { startClock } from './startClock';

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

/** What people are told about their posts and works. */
export class Notices {
  private all: Notice[] = [];
  private readonly nextId = countFrom(1);
  private readonly tick = startClock();

  add(fields: Omit<Notice, 'id' | 'createdAt' | 'isRead'>): void {
    this.all.push({
      ...fields,
      id: String(this.nextId()),
      createdAt: this.tick(),
      isRead: false,
    });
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
