import type { World } from '../world';
import { peerIdOf, type Session } from './sessions';
import type { ServerUser } from './users';

/** A person keeps what the other one deletes; a character begins anew. */
export function leaveSession({ sessions, users }: World, session: Session, viewer: ServerUser) {
  if (users.find(peerIdOf(session, viewer))) session.histories.delete(viewer.user_id);
  else sessions.remove(session);
}
