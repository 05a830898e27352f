import { Hono } from 'hono';
import type {
  PlayChoicesRequest,
  PlayChoicesResult,
  SkitRetellResult,
} from '@/shared/chat/skit-records';
import { EnergyLogType } from '@/shared/energy/log-types';
import { readEnergyBalances } from '@/shared/energy/math';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';

const CHOICES_ENERGY = 0.5;
const WRITING_MS = 1000;

/** Rewrites the last section of a story, and suggests what the player could do next. */
export function skitsRoutes(world: World) {
  const { agenda, energy, sessions, storyteller, works } = world;
  return new Hono()
    .post('/skits/retell', async (c) => {
      const viewer = requireUser(c, world);
      const { sessionId } = await c.req.json<{ sessionId: string }>();
      const session = sessions.get(sessionId, viewer);
      // Checked before the last section is deleted, because without energy no new one could replace
      // it.
      if (!energy.hasEnergy(viewer)) throw new Refusal('能量不足，签到可以领取能量');
      return reply(c, {
        deleted_message_id: storyteller.retell(session),
      } satisfies SkitRetellResult);
    })
    .post('/skits/generatePlayChoices', async (c) => {
      const viewer = requireUser(c, world);
      const { sessionId, choice_kind } = await c.req.json<PlayChoicesRequest>();
      const session = sessions.get(sessionId, viewer);
      energy.charge(viewer, CHOICES_ENERGY, {
        type: EnergyLogType.SkitPlayChoicesGenerate,
        work: works.find(session.partyIds[1]),
      });
      await agenda.delay(WRITING_MS);
      return reply(c, {
        choices: storyteller.suggest(session, choice_kind),
        balances: readEnergyBalances(viewer),
      } satisfies PlayChoicesResult);
    });
}
