import { type Context, Hono } from 'hono';
import { AgentMode } from '@/shared/chat/sessions';
import { extractSkitCharacterCardFromDraft } from '@/shared/creation/skit/cards';
import { getSkitBoundCharacterAgentUserIds } from '@/shared/creation/skit/cast';
import { SKIT_CAST_SOURCE_MAX, type SkitCastSourceItem } from '@/shared/creation/types';
import { Refusal, reply } from '../reply';
import { getViewer, requireUser } from '../requireUser';
import type { World } from '../world';
import { isCreator, isVisibleTo } from '../world/works';

/** The fields of all request bodies in this file. The methods that receive a draft validate it. */
type Body = {
  creationDraft?: unknown;
  draft?: unknown;
  creationVersionId?: unknown;
  userIds?: unknown[];
};

export function creationRoutes(world: World) {
  const { publishing, users, works } = world;
  const ownWork = (c: Context) => works.getOwn(c.req.query('targetUserId'), requireUser(c, world));
  return new Hono()
    .post('/creation/createBlueprint', async (c) => {
      const creator = requireUser(c, world);
      const { creationDraft } = await c.req.json<Body>();
      return reply(c, { creatingUserId: publishing.create(creator, creationDraft).userId });
    })
    .get('/creation/getDraft', (c) => reply(c, publishing.describe(ownWork(c))))
    .post('/creation/saveDraft', async (c) => {
      const work = ownWork(c);
      publishing.save(work, (await c.req.json<Body>()).draft);
      return reply(c);
    })
    .post('/creation/publish', async (c) => {
      const work = ownWork(c);
      const { isSubmitted } = publishing.publish(work, (await c.req.json<Body>()).draft);
      return reply(c, { submitted_for_review: isSubmitted });
    })
    .post('/creation/cancelReview', (c) => {
      publishing.cancelReview(ownWork(c));
      return reply(c);
    })
    .get('/creation/listVersions', (c) => reply(c, { items: publishing.listVersions(ownWork(c)) }))
    .post('/creation/restoreDraftFromVersion', async (c) => {
      const work = ownWork(c);
      publishing.restore(work, (await c.req.json<Body>()).creationVersionId);
      return reply(c);
    })
    .get('/creation/getDeleteImpact', (c) => {
      const { userId } = ownWork(c);
      const viewerId = requireUser(c, world).user_id;
      const skits = works.all
        .filter((work) => isVisibleTo(work, viewerId))
        .filter(({ draft }) => getSkitBoundCharacterAgentUserIds(draft).includes(userId))
        .map(({ draft }) => ({ nickname: draft.userFields.nickname }));
      return reply(c, { skits });
    })
    .post('/creation/deleteBlueprint', (c) => {
      works.remove(ownWork(c));
      return reply(c);
    })
    .post('/skits/getCastSource', async (c) => {
      const viewerId = getViewer(c, world)?.user_id;
      const ids = ((await c.req.json<Body>()).userIds ?? []).map(String);
      if (ids.length > SKIT_CAST_SOURCE_MAX) {
        throw new Refusal(`一次最多选择 ${SKIT_CAST_SOURCE_MAX} 位角色`);
      }
      // The author may pick a user, because the app's list of chats doesn't distinguish users from
      // characters.
      const person = ids.map((id) => users.find(id)).find(Boolean);
      if (person) throw new Refusal(`${person.nickname}不是角色，不能参演剧本`);
      const items = ids.flatMap((id): SkitCastSourceItem[] => {
        // The id may belong to the author's own copy from a chat. `find` then returns the original
        // character.
        const work = works.find(id);
        const isAvailable = work && works.all.includes(work) && isVisibleTo(work, viewerId);
        if (!isAvailable || work.draft.mode !== AgentMode.Character) return [];
        const card = extractSkitCharacterCardFromDraft(work.draft);
        const is_owned_blueprint = isCreator(work, viewerId);
        return [{ agent_user_id: work.userId, card, is_owned_blueprint }];
      });
      return reply(c, { items });
    });
}
