import { AI_VENDOR_FACING_USER_MESSAGES, type AiVendorIssue } from '@/shared/ai/vendor-issues';
import { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import type { AiGenerateQuota } from '@/shared/generation/quota';
import { AI_GENERATE_TEXT_SCENES, AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';
import { expandText } from './world/expansions/expandText';
import { pickPicture } from './world/pickPicture';

const world = createWorld();
const server = createServer({ world });

function signInNew() {
  const account = world.users.add({ energy_pack: 5 });
  const { token } = world.users.startSession(account);
  const call = <T>(path: string, body?: object) =>
    callServer<T>(server, { path: `/api/creation-media/${path}`, token, body });
  return {
    call,
    account,
    draw: async (prompt: string) => {
      const body = { scene_type: 'standing', prompt, art_style: 'ink' };
      const response = call<{ item: CreationMediaItem }>('generateImage', body);
      let isAnswered = false;
      const done = () => {
        isAnswered = true;
      };
      response.then(done, done);
      while (!isAnswered) {
        world.agenda.finish();
        await new Promise(setImmediate);
      }
      return (await response).item;
    },
    list: async () =>
      (await call<{ items: CreationMediaItem[] }>('getList?scene_type=standing')).items,
  };
}

test("a generated image stays in its owner's library until the owner deletes it", async () => {
  const [owner, other] = [signInNew(), signInNew()];
  const [first, second] = [await owner.draw('深夜便利店的店员'), await owner.draw('守灯塔的人')];
  expect(first.source_url).not.toBe(second.source_url);
  expect(await owner.list()).toEqual([first, second]);
  expect(await other.list()).toEqual([]);

  const deletePath = `delete?id=${first.media_id}`;
  await expect(other.call(deletePath, {})).rejects.toThrow('这份素材已经不在了');
  await owner.call(deletePath, {});
  expect(await owner.list()).toEqual([second]);
});

test.each([
  [MediaSceneType.Background, '夜里的森林', 'xie-wujiu'],
  [MediaSceneType.Background, '阳光下昏暗房间的窗台', 'dawn|ye-fusu'],
  [MediaSceneType.Standing, '一百岁的老奶奶', 'yue-popo|ma-ayi'],
  [MediaSceneType.Standing, '养了一只橘猫的老奶奶', 'yue-popo|ma-ayi'],
  [MediaSceneType.Standing, '猫耳少年', 'he-yiming|shen-yan|huo-linyuan'],
  [MediaSceneType.Standing, '研究机器人的女博士', 'zhou-yulan|lin-xia|lin-shan'],
])('even the third %s image for "%s" fits', (scene_type, prompt, fitting) => {
  const images: string[] = [];
  while (images.length < 3) images.push(pickPicture({ scene_type, prompt }, images));
  for (const image of images) expect(image).toMatch(new RegExp(`/(${fitting})\\.webp$`));
});

test('images cost energy once the free ones of the month are used up', async () => {
  const { call, account, draw } = signInNew();
  const getLeft = async () => (await call<AiGenerateQuota>('getGenerateQuota')).image;
  const free = (await getLeft())?.remaining ?? 0;
  for (let used = 0; used < free; used += 1) await draw('海');
  expect(await getLeft()).toEqual({ can_use_free: false, remaining: 0 });
  expect(account.user.energy_pack).toBe(5);
  await draw('海');
  expect(account.user.energy_pack).toBeLessThan(5);
  await draw('海');
  await expect(draw('海')).rejects.toThrow('能量不足');
});

test.each<[AiVendorIssue, string]>([
  [
    { httpStatus: 429, message: 'You exceeded your current quota' },
    AI_VENDOR_FACING_USER_MESSAGES.provider_account,
  ],
  [
    { errorCode: 'InputImageSensitiveContentDetected.PrivacyInformation' },
    AI_VENDOR_FACING_USER_MESSAGES.content_policy_privacy,
  ],
  [{ httpStatus: 500, message: 'Internal error' }, '生成失败，请稍后重试'],
])('an image refused with %j is free, and the message fits the cause', async (issue, reason) => {
  const { call, draw, list } = signInNew();
  const quota = await call('getGenerateQuota');
  world.drawingVendor.issues.set(issue);
  await expect(draw('海')).rejects.toThrow(reason);
  world.drawingVendor.issues.set(undefined);
  expect(await call('getGenerateQuota')).toEqual(quota);
  expect(await list()).toEqual([]);
});

test('expanding a text keeps its words, and expanding it again only updates the art style', () => {
  for (const scene of AI_GENERATE_TEXT_SCENES) {
    const once = expandText({ scene, source_text: '守灯塔的人' }, 1);
    expect(once).toMatch(/^守灯塔的人.{20}/s);
    expect(expandText({ scene, source_text: once }, 2)).toBe(once);
  }
  const scene = AiGenerateTextScene.PortraitDesc;
  const inInk = expandText({ scene, source_text: '', context: { art_style: 'ink' } }, 1);
  const inPixels = expandText({ scene, source_text: inInk, context: { art_style: 'pixel' } }, 1);
  expect(inInk).toContain('水墨');
  expect(inPixels).toContain('像素');
  expect(inPixels).not.toContain('水墨');
});
