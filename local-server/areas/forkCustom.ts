import { type Context, Hono } from 'hono';
import { AgentMode } from '@/shared/chat/sessions';
import {
  type ForkCustomSettingsResponse,
  type ForkSettings,
  toForkSettings,
} from '@/shared/creation/fork-settings';
import { renameSpeaker } from '@/shared/creation/rename-speaker';
import type { CreationDraft } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { isPlainObject } from '@/shared/util/values';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import { ensureImageList } from '../world/publishing';
import { intimacyFrom, newestVersionFor } from '../world/works';

/** Changes users' own copies of works. The works themselves stay as they are. */
export function forkCustomRoutes(world: World) {
  const ownCopy = (c: Context) =>
    world.works.getOwnCopy(c.req.query('forkUserId'), requireUser(c, world));
  return new Hono()
    .get('/forkCustom/getSettings', (c) => {
      const { draft } = ownCopy(c);
      return reply(c, {
        settings: toForkSettings(draft),
        nickname: draft.userFields.nickname,
        agent_mode: draft.mode,
      } satisfies ForkCustomSettingsResponse);
    })
    .get('/forkCustom/getBlueprintSettings', (c) => {
      const copy = ownCopy(c);
      const { draft, number } = newestVersionFor(copy.work, copy.ownerId);
      copy.resetVersion = number;
      return reply(c, { settings: toForkSettings(draft) });
    })
    .post('/forkCustom/saveSettings', async (c) => {
      const copy = ownCopy(c);
      const { settings } = await c.req.json<{ settings?: ForkSettings }>();
      if (!isPlainObject(settings?.userFields) || !isPlainObject(settings.profile)) {
        throw new Refusal('设定内容不完整');
      }
      if (!trimText(settings.userFields.nickname)) throw new Refusal('请填写昵称');
      ensureImageList(settings);
      const oldStartIntimacy = intimacyFrom(copy.draft);
      const { draft } = copy;
      const openings =
        draft.mode === AgentMode.Character
          ? renameSpeaker(draft, settings.userFields.nickname)
          : {};
      copy.draft = { ...draft, ...openings, ...settings } as CreationDraft;
      // Choosing another relationship stage resets the intimacy to the start of that stage.
      const newStartIntimacy = intimacyFrom(copy.draft);
      if (newStartIntimacy !== oldStartIntimacy) copy.intimacy = newStartIntimacy;
      copy.version = copy.resetVersion ?? copy.version;
      copy.resetVersion = undefined;
      copy.editedAt = Date.now();
      return reply(c);
    });
}
