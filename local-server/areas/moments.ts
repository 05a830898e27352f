import { Hono } from 'hono';
import { Refusal, reply } from '../reply';
import type { World } from '../world';
import { fillFeed } from '../world/moments/fillFeed';

type Act = { phone: string; kind: 'post' | 'like' | 'comment'; postId?: string };

export function momentsControl(world: World) {
  const { agentFeatures, moments, posts, users } = world;
  return (
    new Hono()
      /**
       * Makes one of the user's AI friends post, like or comment at once. Likes and comments go to
       * the post `postId`, or by default to the user's newest post.
       */
      .post('/moments/act', async (c) => {
        const { phone, kind, postId } = await c.req.json<Act>();
        const { user } = users.getBy('phone', phone);
        const friends = agentFeatures.friendsOf(user);
        const [friend] = friends;
        if (!friend) throw new Refusal('还没有角色好友');
        if (kind === 'post') return reply(c, { id: moments.post(user, friend).id });
        const post = postId
          ? posts.find(postId)
          : posts.all.findLast(({ authorId }) => authorId === user.user_id);
        if (!post) throw new Refusal('还没有帖子');
        if (kind === 'comment') return reply(c, { id: moments.say(friend.userId, post, null).id });
        moments.like(friend.userId, post);
        return reply(c, { id: post.id });
      })
      /** Adds `count` older moments by friends to a user's feed. */
      .post('/moments/fill', async (c) => {
        const { phone, count } = await c.req.json<{ phone: string; count: number }>();
        fillFeed(world, users.getBy('phone', phone).user, count);
        return reply(c);
      })
  );
}
