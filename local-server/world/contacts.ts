import { startClock } from './startClock';

export type Contact = { userId: string; contactId: string; createdAt: number };

/** Who stands in whose address book. */
export class Contacts {
  private all: Contact[] = [];
  private readonly tick = startClock();

  has(userId: string | undefined, contactId: string | undefined): boolean {
    return this.all.some((one) => one.userId === userId && one.contactId === contactId);
  }

  listOf(userId: string): Contact[] {
    return this.all.filter((one) => one.userId === userId);
  }

  /** The two find each other in their address books. */
  befriend(userId: string, contactId: string): void {
    this.add(userId, contactId);
    this.add(contactId, userId);
  }

  /** Gives whether there was a friendship to end. */
  part(userId: string, contactId: string): boolean {
    const known = this.has(userId, contactId);
    this.all = this.all.filter(
      (one) =>
        !(one.userId === userId && one.contactId === contactId) &&
        !(one.userId === contactId && one.contactId === userId),
    );
    return known;
  }

  private add(userId: string, contactId: string): void {
    if (this.has(userId, contactId)) return;
    this.all.push({ userId, contactId, createdAt: this.tick() });
  }
}
