import { startClock } from './startClock';

export type Contact = { userId: string; contactId: string; createdAt: number };

/** The address books of all users. */
export class Contacts {
  private all: Contact[] = [];
  private readonly tick = startClock();

  has(userId: string | undefined, contactId: string | undefined): boolean {
    return this.all.some((contact) => contact.userId === userId && contact.contactId === contactId);
  }

  listOf(userId: string): Contact[] {
    return this.all.filter((contact) => contact.userId === userId);
  }

  /** Adds each party to the other's address book. */
  befriend(userId: string, contactId: string): void {
    this.add(userId, contactId);
    this.add(contactId, userId);
  }

  /** Removes each party from the other's address book. Returns whether they were contacts. */
  unfriend(userId: string, contactId: string): boolean {
    const wereContacts = this.has(userId, contactId);
    this.all = this.all.filter(
      (contact) =>
        !(contact.userId === userId && contact.contactId === contactId) &&
        !(contact.userId === contactId && contact.contactId === userId),
    );
    return wereContacts;
  }

  private add(userId: string, contactId: string): void {
    if (this.has(userId, contactId)) return;
    this.all.push({ userId, contactId, createdAt: this.tick() });
  }
}
