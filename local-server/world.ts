import { Agenda } from './world/agenda';
import { Comments } from './world/comments';
import { Contacts } from './world/contacts';
import { Energy } from './world/energy';
import { FreeUses } from './world/freeUses';
import { MediaLibrary } from './world/mediaLibrary';
import { invitePeople } from './world/people';
import { Replies } from './world/replies/replies';
import type { Report } from './world/reports';
import { Revisions } from './world/revisions';
import { Sessions } from './world/sessions';
import { Uploads } from './world/uploads';
import { Users } from './world/users';
import { Verification } from './world/verification';
import { Voices } from './world/voices';
import { Works } from './world/works';

/**
 * Everything the server knows; it lives in memory and starts afresh with each run. Of its finders
 * `find…` gives undefined for what is not there, `get…` refuses the request.
 */
export type World = ReturnType<typeof createWorld>;

export function createWorld() {
  const agenda = new Agenda();
  const energy = new Energy();
  const users = new Users();
  const people = invitePeople(users);
  const works = new Works(people);
  const sessions = new Sessions();
  return {
    agenda,
    energy,
    users,
    verification: new Verification(),
    works,
    comments: new Comments(people, works),
    contacts: new Contacts(),
    freeUses: new FreeUses(energy),
    mediaLibrary: new MediaLibrary(),
    sessions,
    replies: new Replies({ agenda, energy, users, works, sessions }),
    reports: [] as Report[],
    revisions: new Revisions(agenda, works),
    trackedEvents: [] as object[],
    uploads: new Uploads(),
    voices: new Voices(people, works),
  };
}
