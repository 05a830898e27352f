import type { CapturedOpening } from '@/features/creation-kit/session/captureOpening';
import { trimText } from '@/shared/util/text';
import type { CreationImagePickRequest, StoredDescription } from '../types';

/**
 * Returns functions to read and change the image description that is stored with a work. Returns
 * null if the image belongs to no work.
 */
export function findStoredDescription(
  {
    scene_type,
    cropMode,
    place,
  }: Pick<CreationImagePickRequest, 'scene_type' | 'cropMode' | 'place'>,
  { source, workKey }: Partial<CapturedOpening> = {},
): StoredDescription | null {
  if (!source) return null;
  const open = source.getState().workKey;
  const memberKey = workKey === open ? '' : workKey;
  const entry = ['picture', scene_type, cropMode, memberKey, place].join(':');
  const read = () => source.getState().ideas[entry] ?? '';
  return {
    read,
    write: (text) => {
      if (source.getState().workKey === open) source.getState().writeIdea(entry, text);
    },
    forget: (usedText) => {
      const text = read();
      if (trimText(text) === usedText) source.getState().forgetIdea(open, entry, text);
    },
  };
}
