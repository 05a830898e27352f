import { type Context, type Handler, Hono } from 'hono';
import { MediaType } from '@/shared/chat/sessions';
import { isHttpUrl } from '@/shared/util/url';
import { ownValue } from '@/shared/util/values';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import { storePictures } from '../storePictures';
import type { World } from '../world';
import { PICTURE_EXTENSIONS, VIDEO_EXTENSIONS } from '../world/uploads';

const IMPORT_TIMEOUT_MS = 20_000;
const IMPORT_MAX_BYTES = 50 * 1024 * 1024;

type ExternalMedia = { external_url: string; media_type: string; with_understand?: boolean };

export function mediaRoutes(world: World) {
  const storeIn = (folder: string) => async (c: Context) => {
    requireUser(c, world);
    const stored = await storePictures(c, world, { folder });
    const items = stored.map(({ file, address }) => ({
      media_url: address,
      value_understand_info: { fileName: file.name },
    }));
    return reply(c, items);
  };

  return new Hono()
    .post('/users/uploadChatImageByFile', storeIn('chat'))
    .post('/users/uploadChatMediaByExternalUrl', async (c) => {
      requireUser(c, world);
      const { external_url, media_type, with_understand } = await c.req.json<ExternalMedia>();
      const { file, extension } = await fetchMedia(external_url, media_type);
      return reply(c, {
        media_url: world.uploads.store('chat', file, extension),
        ...(with_understand && { value_understand_info: { fileName: file.name } }),
      });
    })
    .post('/users/uploadCreationDraftImageByFile', storeIn('creation'))
    .post('/users/uploadUserProfilePickImageByFile', storeIn('avatars'));
}

async function fetchMedia(address: string, mediaType: string) {
  if (!isHttpUrl(address)) throw new Refusal('媒体链接无效');
  const isVideo = mediaType === MediaType.Video;
  let blob: Blob;
  try {
    const response = await fetch(address, { signal: AbortSignal.timeout(IMPORT_TIMEOUT_MS) });
    if (!response.ok) throw new Error(`Status ${response.status}`);
    blob = await response.blob();
  } catch {
    throw new Refusal('链接打不开，请检查后重试');
  }
  const [type = ''] = blob.type.split(';');
  const extension = ownValue(isVideo ? VIDEO_EXTENSIONS : PICTURE_EXTENSIONS, type);
  if (!extension) throw new Refusal(isVideo ? '链接里不是视频' : '链接里不是图片');
  if (blob.size > IMPORT_MAX_BYTES) throw new Refusal('链接里的文件太大了');
  const name = new URL(address).pathname.split('/').pop() || `media.${extension}`;
  return { file: new File([blob], name, { type }), extension };
}

/** Serves uploads below /cdn, where the app expects stored media. */
export function serveUploads({ uploads }: World): Handler {
  return async (c, next) => {
    const file = uploads.find(c.req.path.replace('/cdn/', ''));
    if (!file) return next();
    return c.body(await file.arrayBuffer(), 200, { 'Content-Type': file.type });
  };
}
