import { Hono } from 'hono';
import { AgentMode } from '@/shared/chat/sessions';
import { type CharacterDraft, CreationGenerateSource } from '@/shared/creation/types';
import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { readEnergyBalances } from '@/shared/energy/math';
import { trimText } from '@/shared/util/text';
import { Refusal, reply } from '../reply';
import { signedIn } from '../signedIn';
import type { World } from '../world';
import { inspire } from '../world/one-tap/inspirations';
import { writeCharacter } from '../world/one-tap/writeCharacter';

const WRITING_MS = 3500;
const THINKING_MS = 1200;

type Wish = {
  mode?: AgentMode;
  idea_text?: string;
  source?: CreationGenerateSource;
  existing_draft?: Partial<CharacterDraft>;
};

/** Whole works, and ideas for them, written at one press. */
export function oneTapRoutes(world: World) {
  const { agenda, freeUses } = world;
  let written = 0;
  return new Hono()
    .post('/creation/generateFromIdea', async (c) => {
      const user = signedIn(c, world);
      const { mode, idea_text, source, existing_draft } = await c.req.json<Wish>();
      const isSetting = source === CreationGenerateSource.ThirdPartySettings;
      if (isSetting && !trimText(idea_text)) throw new Refusal('请先粘贴或上传设定');
      if (mode !== AgentMode.Character) throw new Refusal('这里还不会写剧本');
      freeUses.take(user, AiGenerateMediaKind.Character);
      await agenda.pass(WRITING_MS);
      written += 1;
      return reply(c, writeCharacter({ idea_text, existing_draft, isSetting }, written));
    })
    .post('/creation/generateInspiration', async (c) => {
      const user = signedIn(c, world);
      const { mode = AgentMode.Character, exclude_texts = [] } = await c.req.json<{
        mode?: AgentMode;
        exclude_texts?: string[];
      }>();
      freeUses.take(user, AiGenerateMediaKind.Text);
      await agenda.pass(THINKING_MS);
      written += 1;
      const ideas = inspire(mode, exclude_texts, written * 3);
      return reply(c, { ideas, balances: readEnergyBalances(user) });
    });
}
