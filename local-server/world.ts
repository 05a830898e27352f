import type { AnnouncementRecord } from '@/shared/social/announcement-record';
import type { ClientUpdatePlanInput } from '@/shared/updates/client-update';
import { Agenda } from './world/agenda';
import { AgentFeatures } from './world/agentFeatures';
import { Blocks } from './world/blocks';
import { CheckIns } from './world/checkIns';
import { Comments } from './world/comments';
import { Contacts } from './world/contacts';
import { Divinations } from './world/divinations/divinations';
import { DrawingVendor } from './world/drawingVendor';
import { Earnings } from './world/earnings';
import { Energy } from './world/energy';
import { fillReadyAccount } from './world/fillReadyAccount';
import { FreeUses } from './world/freeUses';
import { Invitations } from './world/invitations';
import { MediaLibrary } from './world/mediaLibrary';
import { Meditations } from './world/meditations';
import { Moments } from './world/moments/moments';
import { writePast } from './world/moments/writePast';
import { Notices } from './world/notices';
import { createAuthors } from './world/people';
import { PerFlow } from './world/perFlow';
import { Posts } from './world/posts';
import { Publishing } from './world/publishing';
import { Replies } from './world/replies/replies';
import { Revisions } from './world/revisions';
import { Sessions } from './world/sessions';
import { StickerLibrary } from './world/stickerLibrary';
import { SectionMedia } from './world/storytelling/sectionMedia';
import { Storyteller } from './world/storytelling/storyteller';
import { Uploads } from './world/uploads';
import { Users } from './world/users';
import { UserTasks } from './world/userTasks';
import { Verification } from './world/verification';
import { Voices } from './world/voices';
import { WorkNotices } from './world/workNotices';
import { Works } from './world/works';

/** The release that clients find when they check for updates, and the interval of these checks. */
export type Release = Partial<ClientUpdatePlanInput> & { checkIntervalMs?: number };

/**
 * The server's records and the services that manage them. If a record doesn't exist, `find` returns
 * undefined and `get` refuses the request.
 */
export type World = ReturnType<typeof createWorld>;

export function createWorld() {
  const agenda = new Agenda();
  const energy = new Energy();
  const freeUses = new FreeUses(energy);
  const users = new Users(energy);
  const people = createAuthors(users);
  const works = new Works(people);
  const sessions = new Sessions();
  const contacts = new Contacts();
  const agentFeatures = new AgentFeatures({ contacts, energy, works });
  const blocks = new Blocks();
  const notices = new Notices({ blocks, users });
  const workNotices = new WorkNotices(notices);
  const posts = new Posts();
  const drawingVendor = new DrawingVendor();
  const uploads = new Uploads();
  const stickerLibrary = new StickerLibrary(uploads);
  writePast({ people, posts, works });
  const world = {
    agenda,
    agentFeatures,
    blocks,
    energy,
    users,
    verification: new Verification(),
    works,
    workNotices,
    /** None by default. */
    announcements: new PerFlow<AnnouncementRecord[]>([]),
    checkIns: new CheckIns(energy),
    comments: new Comments(people, works),
    contacts,
    divinations: new Divinations(),
    drawingVendor,
    earnings: new Earnings({ agenda, energy, notices }),
    freeUses,
    invitations: new Invitations({ energy, notices, users }),
    mediaLibrary: new MediaLibrary(),
    meditations: new Meditations(energy),
    moments: new Moments({
      agenda,
      agentFeatures,
      energy,
      notices,
      posts,
      users,
      works,
    }),
    notices,
    posts,
    /** By default, clients find no update. */
    releases: new PerFlow<Release>({}),
    publishing: new Publishing({ agenda, workNotices, works }),
    sessions,
    replies: new Replies({ agenda, energy, stickerLibrary, users, works, sessions }),
    revisions: new Revisions(agenda, works),
    sectionMedia: new SectionMedia({ agenda, drawingVendor, freeUses, sessions, works }),
    stickerLibrary,
    storyteller: new Storyteller({ agenda, energy, users, works, sessions }),
    trackedEvents: [] as object[],
    uploads,
    userTasks: new UserTasks({ agenda, energy, notices, uploads }),
    voices: new Voices(people, works),
  };
  fillReadyAccount(world);
  return world;
}
