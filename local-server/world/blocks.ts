import type { BlockedType } from '@/shared/social/blocks';
import { startClock } from './startClock';

type Block = {
  userId: string;
  type: BlockedType;
  id: string;
  /**
   * The text that the block list shows, such as the start of a post. It is copied when the user
   * blocks the entry.
   */
  snapshot: string;
  createdAt: number;
};

/** The users, posts and comments that each user has blocked. */
export class Blocks {
  private all: Block[] = [];
  private readonly tick = startClock();

  listOf(userId: string): Block[] {
    return this.all.filter((block) => block.userId === userId);
  }

  has(userId: string | undefined, type: BlockedType, id: string): boolean {
    return this.all.some(
      (block) => block.userId === userId && block.type === type && block.id === id,
    );
  }

  add(block: Omit<Block, 'createdAt'>): void {
    if (this.has(block.userId, block.type, block.id)) return;
    this.all.push({ ...block, createdAt: this.tick() });
  }

  lift(userId: string, type: string, id: string): void {
    this.all = this.all.filter(
      (block) => !(block.userId === userId && block.type === type && block.id === id),
    );
  }
}
