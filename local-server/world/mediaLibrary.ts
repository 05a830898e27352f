import type { CreationMediaItem } from '@/shared/creation/media-item';
import { Refusal } from '../reply';
import { countFrom } from './countFrom';
import { startClock } from './startClock';
import type { ServerUser } from './users';

type StoredItem = CreationMediaItem & { ownerId: string };

/** The images that users have generated or uploaded for their works. */
export class MediaLibrary {
  private items: StoredItem[] = [];
  private readonly nextId = countFrom(70_001);
  private readonly now = startClock();

  listOf({ user_id }: ServerUser): CreationMediaItem[] {
    return this.items
      .filter(({ ownerId }) => ownerId === user_id)
      .map(({ ownerId: _, ...item }) => item);
  }

  add(
    { user_id }: ServerUser,
    fields: Omit<CreationMediaItem, 'media_id' | 'created_at'>,
  ): CreationMediaItem {
    const item = { ...fields, media_id: String(this.nextId()), created_at: this.now() };
    this.items.push({ ...item, ownerId: user_id });
    return item;
  }

  remove({ user_id }: ServerUser, mediaId: string | undefined): void {
    const kept = this.items.filter(
      ({ media_id, ownerId }) => media_id !== mediaId || ownerId !== user_id,
    );
    if (kept.length === this.items.length) throw new Refusal('这份素材已经不在了');
    this.items = kept;
  }
}
