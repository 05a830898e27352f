import { Comments } from './world/comments';
import { Contacts } from './world/contacts';
import { invitePeople } from './world/people';
import { Replies } from './world/replies/replies';
import type { Report } from './world/reports';
import { Sessions } from './world/sessions';
import { Users } from './world/users';
import { Verification } from './world/verification';
import { Works } from './world/works';

/** Everything the server knows; it lives in memory and starts afresh with each run. */
export type World = ReturnType<typeof createWorld>;

export function createWorld() {
  const users = new Users();
  const people = invitePeople(users);
  const works = new Works(people);
  const sessions = new Sessions();
  return {
    users,
    verification: new Verification(),
    works,
    comments: new Comments(people, works),
    contacts: new Contacts(),
    sessions,
    replies: new Replies(users, works, sessions),
    reports: [] as Report[],
    trackedEvents: [] as object[],
    /** Stored pictures by their address below /cdn. */
    uploads: new Map<string, File>(),
  };
}
