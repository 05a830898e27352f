import type { People } from '../people';
import type { Posts } from '../posts';
import { CHARACTER_SCRIPTS, type Works } from '../works';
import { PAST_MOMENT_COUNT, writeMoment } from './writeMoment';

const HOUR = 3_600_000;
/** The hours between two posts of the same character. */
const HOURS_BETWEEN_POSTS = 160;
const HOURS_SINCE_LATEST_POST = 30;
const MAX_LIKES = 5;

/** Adds the characters' posts from before the server started. */
export function writePast({
  people,
  posts,
  works,
}: {
  people: People;
  posts: Posts;
  works: Works;
}): void {
  const readerIds = [...people.values()].map(({ user_id }) => user_id);
  for (let turn = 0; turn < PAST_MOMENT_COUNT; turn++) {
    const hours = HOURS_SINCE_LATEST_POST + (PAST_MOMENT_COUNT - 1 - turn) * HOURS_BETWEEN_POSTS;
    for (const [index, { key }] of CHARACTER_SCRIPTS.entries()) {
      const work = works.findByKey(key);
      if (!work) continue;
      const first = (index * 3 + turn) % readerIds.length;
      const likeCount = (index + turn) % (MAX_LIKES + 1);
      posts.add({
        ...writeMoment({ work, draft: work.draft }, turn),
        authorId: work.userId,
        createdAt: Math.round(Date.now() - (hours + index * 3.7) * HOUR),
        likerIds: [...readerIds, ...readerIds].slice(first, first + likeCount),
      });
    }
  }
}
