import { ChatSessionMode } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { World } from '../world';
import { PAST_MOMENT_COUNT, writeMoment } from './moments/writeMoment';

/** The friends' comments on the account's post, by the keys of their works. */
const COMMENTS = {
  'lin-xia': '我有半篇没写完的小说，算信吗？超重的话，拿话梅抵邮费。',
  'nian-nian': '本年兽也要寄！信上画了三个饺子，第四个吃掉了。',
};

/** Gives the first ready account an unpublished work, and friends who react to its post. */
export function fillReadyAccount(world: World): void {
  const { contacts, moments, posts, sessions, users, works } = world;
  const { user } = users.getBy('nickname', '林小满');
  works.create(user, {
    ...CHARACTER_DRAFT_DEFAULT,
    userFields: {
      ...CHARACTER_DRAFT_DEFAULT.userFields,
      nickname: '阿灯',
      introduction: '路灯修理工，天黑才上班，认得每一个晚回家的人。',
    },
  });
  const ownPost = posts.add({
    authorId: user.user_id,
    content: '给月亮邮局添了一只新信箱，专收没写完的信。',
  });
  for (const [key, comment] of Object.entries(COMMENTS)) {
    const work = works.findByKey(key);
    if (!work) continue;
    const friend = works.makeCopy(work, user.user_id);
    const { userId, draft } = friend;
    contacts.befriend(user.user_id, userId);
    sessions.open([user.user_id, userId], ChatSessionMode.Minichat, draft.prologue);
    posts.add({ ...writeMoment(friend, PAST_MOMENT_COUNT), authorId: userId });
    moments.like(userId, ownPost);
    moments.comment({ post: ownPost, parent: null, authorId: userId, content: comment });
  }
}
