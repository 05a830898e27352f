import { Hono } from 'hono';
import { AgentMode } from '@/shared/chat/sessions';
import { CreationGenerateSource } from '@/shared/creation/types';
import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { EnergyLogType } from '@/shared/energy/log-types';
import { readEnergyBalances } from '@/shared/energy/math';
import { trimText } from '@/shared/util/text';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import { inspire } from '../world/one-tap/inspirations';
import { type CharacterRequest, writeCharacter } from '../world/one-tap/writeCharacter';
import { type StoryRequest, writeStory } from '../world/one-tap/writeStory';

const WRITING_MS = 3500;
const THINKING_MS = 1200;

type OneTapRequest = { source?: CreationGenerateSource } & (
  | ({ mode: typeof AgentMode.Character } & CharacterRequest)
  | ({ mode: typeof AgentMode.Skit } & StoryRequest)
);

/** Generates whole works, and ideas for them, with one tap. */
export function oneTapRoutes(world: World) {
  const { agenda, freeUses } = world;
  let generatedCount = 0;
  return new Hono()
    .post('/creation/generateFromIdea', async (c) => {
      const user = requireUser(c, world);
      const { source, ...request } = await c.req.json<OneTapRequest>();
      const isWrittenElsewhere = source === CreationGenerateSource.ThirdPartySettings;
      if (isWrittenElsewhere && !trimText(request.idea_text)) {
        throw new Refusal('请先粘贴或上传设定');
      }
      const isStory = request.mode === AgentMode.Skit;
      freeUses.consume(user, isStory ? AiGenerateMediaKind.Skit : AiGenerateMediaKind.Character);
      await agenda.delay(WRITING_MS);
      generatedCount += 1;
      const work = isStory
        ? writeStory({ ...request, isWrittenElsewhere }, generatedCount)
        : writeCharacter({ ...request, isWrittenElsewhere }, generatedCount);
      return reply(c, work);
    })
    .post('/creation/generateInspiration', async (c) => {
      const user = requireUser(c, world);
      const { mode = AgentMode.Character, exclude_texts = [] } = await c.req.json<{
        mode?: AgentMode;
        exclude_texts?: string[];
      }>();
      const type =
        mode === AgentMode.Skit
          ? EnergyLogType.SkitInspirationGenerate
          : EnergyLogType.CharacterInspirationGenerate;
      freeUses.consume(user, AiGenerateMediaKind.Text, { type });
      await agenda.delay(THINKING_MS);
      generatedCount += 1;
      const ideas = inspire(mode, exclude_texts, generatedCount * 3);
      return reply(c, { ideas, balances: readEnergyBalances(user) });
    });
}
