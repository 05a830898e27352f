import { useNavigation } from 'expo-router';
import { ensureMediaLibraryPermission } from '@/features/media/picker/ensureMediaLibraryPermission';
import { publishPost } from '@/features/posts/compose/publishPost';
import { chooseFromSystem } from '@/platform/device/imagePicker';
import { readCaller } from '@/platform/server/caller';
import { showFailure } from '@/platform/server/showFailure';
import { createSendableDrafts } from '@/platform/session/createSendableDrafts';
import { createInvalidator } from '@/shared/util/timing';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import {
  appendMomentsPickedMedia,
  canAddMoreMomentsMedia,
  type MomentsComposeMedia,
  resolveMomentsPickerOptions,
} from './momentsMedia';

type Moment = { text: string; media: readonly MomentsComposeMedia[] };

const hasContent = ({ text, media }: Moment) => text !== '' || media.length > 0;

const momentDrafts = createSendableDrafts<Moment>({ text: '', media: [] }, hasContent, {
  name: 'moment',
});

/** The key of the draft. There is only one, because there is only one composer. */
const DRAFT_KEY = 'moment';

const invalidatePicks = createInvalidator();

const removeMedia = (uri: string) =>
  momentDrafts.write(DRAFT_KEY, {
    media: momentDrafts.read(DRAFT_KEY).media.filter((item) => item.uri !== uri),
  });

export function useMomentsCompose() {
  const navigation = useNavigation();
  const guardPick = usePressGuard();
  const { text, media, sending } = momentDrafts.useDraft(DRAFT_KEY);
  usePageClosed(() => {
    invalidatePicks();
    momentDrafts.leave(DRAFT_KEY);
  });

  return {
    text,
    media,
    isPosting: sending !== null,
    isPostable: text.trim() !== '' || media.length > 0,
    setText: (newText: string) => momentDrafts.write(DRAFT_KEY, { text: newText }),
    removeMedia,
    addMedia: () => guardPick(addMedia),
    post: () =>
      momentDrafts.sendOnce(DRAFT_KEY, async () => {
        if (!(await postMoment())) return false;
        if (navigation.isFocused()) routerBackOrReplace();
        return true;
      }),
  };
}

/** Discards the chosen media if the page has closed in the meantime. */
async function addMedia(): Promise<void> {
  const { media } = momentDrafts.read(DRAFT_KEY);
  if (!canAddMoreMomentsMedia(media)) return;
  const caller = readCaller();
  const isWanted = invalidatePicks();
  try {
    if (!(await ensureMediaLibraryPermission())) return;
    const options = resolveMomentsPickerOptions(media);
    const picked = await chooseFromSystem({
      ...options,
      allowsMultipleSelection: options.selectionLimit > 1,
    });
    if (picked.length === 0 || readCaller() !== caller || !isWanted()) return;
    const existing = momentDrafts.read(DRAFT_KEY).media;
    const list = appendMomentsPickedMedia({ existing, picked });
    momentDrafts.write(DRAFT_KEY, { media: list });
    for (const item of list) if (!existing.includes(item)) void dropIfUnreadable(item);
  } catch (error) {
    showFailure(error, '选择失败');
  }
}

async function dropIfUnreadable({ uri, file }: MomentsComposeMedia): Promise<void> {
  try {
    await file;
  } catch (error) {
    removeMedia(uri);
    showFailure(error, '选择失败');
  }
}

async function postMoment(): Promise<boolean> {
  const caller = readCaller();
  const { text, media } = momentDrafts.read(DRAFT_KEY);
  const content = text.trim();
  // If an image can't be read, it is removed with a message. The post isn't sent, so that the user
  // can decide whether to publish it without the image.
  const files = await Promise.all(media.map(({ file }) => file)).catch(() => null);
  if (!files || readCaller() !== caller) return false;
  const mediaFiles = media[0]?.kind === 'video' ? { video: files[0] } : { images: files };
  const mediaUris = media.map(({ uri }) => uri);
  return (await publishPost(content ? { content } : {}, { mediaFiles, mediaUris })) !== false;
}
