import type { World } from '../../world';
import { pickInTurn } from '../replies/pickInTurn';
import type { ServerUser } from '../users';
import { CHARACTER_SCRIPTS } from '../works';
import { writeMoment } from './writeMoment';

const MIN_FRIENDS = 6;
const MINUTE = 60_000;
const PICTURES = CHARACTER_SCRIPTS.flatMap(({ key }) => [
  `scenes/${key}.webp`,
  `works/${key}.webp`,
  `imagined/background/${key}.webp`,
]);
const PICTURE_COUNTS = [1, 0, 3, 9, 2, 4, 0, 6, 1, 5];
const GAPS = [7, 45, 180, 12, 600].map((minutes) => minutes * MINUTE);
const LONG_EVERY = 7;

/**
 * Adds `count` past moments by AI friends to a user's feed. If there are too few friends, adds some
 * first.
 */
export function fillFeed(world: World, owner: ServerUser, count: number): void {
  const { agentFeatures, contacts, posts, works } = world;
  if (agentFeatures.friendsOf(owner).length < MIN_FRIENDS) {
    for (const { key } of CHARACTER_SCRIPTS.slice(0, MIN_FRIENDS)) {
      const work = works.findByKey(key);
      if (!work) continue;
      const copy = works.copyOf(work, owner.user_id) ?? works.makeCopy(work, owner.user_id);
      contacts.befriend(owner.user_id, copy.userId);
    }
  }
  const friends = agentFeatures.friendsOf(owner);
  let createdAt = Date.now();
  for (let number = 1; number <= count; number++) {
    createdAt -= pickInTurn(GAPS, number);
    const author = pickInTurn(friends, number);
    const moment = writeMoment(author, number);
    const first = (number * 5) % PICTURES.length;
    const pictureCount = pickInTurn(PICTURE_COUNTS, number);
    const post = posts.add({
      ...moment,
      content: `${number}. ${number % LONG_EVERY === 0 ? moment.content.repeat(12) : moment.content}`,
      authorId: author.userId,
      images: [...PICTURES, ...PICTURES].slice(first, first + pictureCount),
      likerIds: friends.slice(0, number % (friends.length + 1)).map(({ userId }) => userId),
      createdAt,
    });
    for (let index = 0; index < number % 3; index++) {
      const reader = pickInTurn(friends, number + index + 1);
      posts.addComment({
        post,
        authorId: reader.userId,
        content: writeMoment(reader, number + index).content,
        createdAt: createdAt + (index + 1) * MINUTE,
      });
    }
  }
}
