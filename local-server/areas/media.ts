import { type Context, type Handler, Hono } from 'hono';
import { ownValue } from '@/shared/util/values';
import { Refusal, reply } from '../reply';
import { signedIn } from '../signedIn';
import type { World } from '../world';

const EXTENSIONS = {
  'image/gif': 'gif',
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
};

export function mediaRoutes(world: World) {
  /** Stores all pictures of a request or none. */
  const storeIn = (folder: string) => async (c: Context) => {
    signedIn(c, world);
    const { files } = await c.req.parseBody({ all: true });
    const pictures = [files].flat().filter((file) => file instanceof File);
    if (pictures.length === 0) throw new Refusal('没有收到图片');
    const accepted = pictures.map((file) => {
      const extension = ownValue(EXTENSIONS, file.type);
      if (!extension) throw new Refusal('仅支持 JPG、PNG、GIF 和 WebP 图片');
      return { file, extension };
    });
    const items = accepted.map(({ file, extension }) => ({
      media_url: world.uploads.store(folder, file, extension),
      value_understand_info: { fileName: file.name },
    }));
    return reply(c, items);
  };

  return new Hono()
    .post('/users/uploadChatImageByFile', storeIn('chat'))
    .post('/users/uploadCreationDraftImageByFile', storeIn('creation'))
    .post('/users/uploadUserProfilePickImageByFile', storeIn('avatars'));
}

/** Answers below /cdn, where the app looks for stored media. */
export function serveUploads({ uploads }: World): Handler {
  return async (c, next) => {
    const file = uploads.find(c.req.path.replace('/cdn/', ''));
    if (!file) return next();
    return c.body(await file.arrayBuffer(), 200, { 'Content-Type': file.type });
  };
}
