import type { Context } from 'hono';
import { ownValue } from '@/shared/util/values';
import { Refusal } from './reply';
import type { World } from './world';
import { PICTURE_EXTENSIONS } from './world/uploads';

/** Stores all images of a request, or none if one of them is refused. */
export async function storePictures(
  c: Context,
  { uploads }: World,
  { field = 'files', folder }: { field?: string; folder: string },
): Promise<{ file: File; address: string }[]> {
  const form = await c.req.parseBody({ all: true });
  const pictures = [form[field]].flat().filter((file) => file instanceof File);
  if (pictures.length === 0) throw new Refusal('没有收到图片');
  const accepted = pictures.map((file) => {
    const extension = ownValue(PICTURE_EXTENSIONS, file.type);
    if (!extension) throw new Refusal('仅支持 JPG、PNG、GIF、WebP 和 HEIC 图片');
    return { file, extension };
  });
  return accepted.map(({ file, extension }) => ({
    file,
    address: uploads.store(folder, file, extension),
  }));
}
