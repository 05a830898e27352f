import { Hono } from 'hono';
import { DiyAppearanceKind } from '@/shared/chat/sessions';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import { newestVersionFor } from '../world/works';

type AppearanceBody = {
  kind: DiyAppearanceKind;
  target_user_id?: string;
  image_url?: string;
  reset?: boolean;
};

export function appearanceRoutes(world: World) {
  return new Hono().post('/diyAppearance/update', async (c) => {
    const viewer = requireUser(c, world);
    const { kind, target_user_id, image_url, reset } = await c.req.json<AppearanceBody>();
    const picture = reset ? null : image_url;
    if (picture === undefined || picture === '') throw new Refusal('请选择图片');
    const isSelf = !target_user_id || target_user_id === viewer.user_id;
    const copy = isSelf ? undefined : world.works.getOwnCopy(target_user_id, viewer);
    if (kind === DiyAppearanceKind.MomentsCover) {
      if (copy) copy.momentsCover = picture;
      else viewer.moments_cover_url = picture;
    } else if (kind === DiyAppearanceKind.ChatBackground && copy) {
      const { draft } = newestVersionFor(copy.work, copy.ownerId);
      const { chat_backgrounds = [] } = draft.userFields;
      copy.draft.userFields.chat_backgrounds = picture ? [picture] : [...chat_backgrounds];
      if (picture) copy.editedAt = Date.now(); // makes the app warn before an upgrade replaces it
    } else {
      throw new Refusal('不支持的外观类型');
    }
    return reply(c, { image_url: picture });
  });
}
