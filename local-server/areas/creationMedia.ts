import { Hono } from 'hono';
import type { AiVendorIssue } from '@/shared/ai/vendor-issues';
import { MediaCreatedFrom, MediaSceneType } from '@/shared/chat/sessions';
import { CreationAiTextExpand } from '@/shared/creation/ai-expand';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { readEnergyBalances } from '@/shared/energy/math';
import { isAiGenerateTextScene } from '@/shared/generation/text-scenes';
import { cutText, trimText } from '@/shared/util/text';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import { type ExpansionRequest, expandText } from '../world/expansions/expandText';
import { type PictureRequest, pickPicture } from '../world/pickPicture';

const WRITING_MS = 1200;
const DRAWING_MS = 4000;
const TITLE_MAX = 12;

const isScene = (value: unknown): value is MediaSceneType =>
  Object.values(MediaSceneType).some((scene) => scene === value);

/** Manages the users' image libraries, and generates texts and images for works. */
export function creationMediaRoutes(world: World) {
  const { agenda, drawingVendor, freeUses, mediaLibrary, uploads } = world;
  let textsWritten = 0;

  return new Hono()
    .get('/creation-media/getList', (c) => {
      const scene = c.req.query('scene_type');
      const items = mediaLibrary
        .listOf(requireUser(c, world))
        .filter(({ scene_type }) => !scene || scene_type === scene);
      return reply(c, { items });
    })
    .post('/creation-media/save', async (c) => {
      const user = requireUser(c, world);
      const { source_url, scene_type } = await c.req.json<CreationMediaItem>();
      if (!uploads.find(source_url)) throw new Refusal('图片已经失效，请重新上传');
      if (!isScene(scene_type)) throw new Refusal('不支持的素材类型');
      const created_from = MediaCreatedFrom.Upload;
      return reply(c, mediaLibrary.add(user, { title: '', source_url, scene_type, created_from }));
    })
    .post('/creation-media/delete', (c) => {
      mediaLibrary.remove(requireUser(c, world), c.req.query('id'));
      return reply(c);
    })
    .get('/creation-media/getGenerateQuota', (c) =>
      reply(c, freeUses.describe(requireUser(c, world))),
    )
    .post('/creation-media/generateText', async (c) => {
      const user = requireUser(c, world);
      const request = await c.req.json<ExpansionRequest>();
      if (!isAiGenerateTextScene(request.scene)) throw new Refusal('不支持的扩写场景');
      const description = CreationAiTextExpand.getSceneDef(request.scene)?.energyLog;
      freeUses.consume(user, AiGenerateMediaKind.Text, { description });
      await agenda.delay(WRITING_MS);
      textsWritten += 1;
      const text = expandText(request, textsWritten);
      return reply(c, { text, balances: readEnergyBalances(user) });
    })
    .post('/creation-media/generateImage', async (c) => {
      const user = requireUser(c, world);
      const request = await c.req.json<PictureRequest>();
      const prompt = trimText(request.prompt);
      if (!prompt) throw new Refusal('请先填写画面描述');
      if (!isScene(request.scene_type)) throw new Refusal('不支持的素材类型');
      const refusal = drawingVendor.findRefusal(prompt);
      if (!refusal) freeUses.consume(user, AiGenerateMediaKind.Image);
      await agenda.delay(DRAWING_MS);
      if (refusal) throw new Refusal(refusal);
      const known = mediaLibrary.listOf(user).map(({ source_url }) => source_url);
      const item = mediaLibrary.add(user, {
        title: titleFrom(prompt),
        source_url: pickPicture({ ...request, prompt }, known),
        scene_type: request.scene_type,
        created_from: MediaCreatedFrom.Ai,
      });
      return reply(c, { item });
    });
}

export function creationMediaControl({ drawingVendor }: World) {
  return (
    new Hono()
      /** Makes each new image or video fail with the given error of the AI vendor. */
      .post('/drawing-issue', async (c) => {
        drawingVendor.issues.set(await c.req.json<AiVendorIssue>());
        return reply(c);
      })
      .delete('/drawing-issue', (c) => {
        drawingVendor.issues.set(undefined);
        return reply(c);
      })
  );
}

/** Returns the name at the start of a description, or its first words. */
function titleFrom(prompt: string): string {
  const [start = ''] = prompt.replace(/^角色名：/, '').split(/[\n，。；、！？,.;!?]/);
  return cutText(start.trim(), TITLE_MAX);
}
