import { useState } from 'react';
import { useCaptureWork } from '@/features/creation-kit/session/CaptureWorkProvider';
import { openMediaPicker } from '@/features/media/picker/openMediaPicker';
import { MediaPickerScene } from '@/features/media/picker/types';
import { showFailure } from '@/platform/server/showFailure';
import { STICKER_TAG_MAX_COUNT, type StickerLibraryItem } from '@/shared/creation/stickers';
import { trimUniqueTextList } from '@/shared/util/text';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import {
  apiCreationEnsureStickerTags,
  apiCreationImportSticker,
  apiCreationUnderstandSticker,
} from './api';
import { findNewTagProblem, findStickerProblem, TOO_MANY_TAGS } from './stickerRules';

type StickerForm = {
  source_url: string;
  description: string;
  tagNames: string[];
  tagQuery: string;
  alreadyOwned: boolean;
};

const EMPTY_FORM: StickerForm = {
  source_url: '',
  description: '',
  tagNames: [],
  tagQuery: '',
  alreadyOwned: false,
};

type StickerUploadOptions = {
  reloadTags: () => void;
  onImported: (sticker: StickerLibraryItem) => void;
};

/**
 * Adds a new sticker: the user picks an image, the server suggests a description and tags, and the
 * user imports it.
 */
export function useStickerUpload({ reloadTags, onImported }: StickerUploadOptions) {
  const [form, setForm] = useState(EMPTY_FORM);
  const [isOpen, setIsOpen] = useState(false);
  const isStillOpen = useNewest(isOpen);
  const [isUnderstanding, setIsUnderstanding] = useState(false);
  const [runningTask, setRunningTask] = useState<'addTag' | 'import' | null>(null);
  const captureWork = useCaptureWork();
  const guardStart = usePressGuard();
  const guardTask = usePressGuard();

  const change = (changes: Partial<StickerForm>) =>
    setForm((current) => ({ ...current, ...changes }));

  const understand = async (source_url: string) => {
    setIsUnderstanding(true);
    try {
      const response = await apiCreationUnderstandSticker({ bodyParams: { source_url } });
      const { description, tags } = response.extracted ?? {};
      change({
        description: description ?? '',
        tagNames: trimUniqueTextList(tags).slice(0, STICKER_TAG_MAX_COUNT),
        alreadyOwned: Boolean(response.alreadyOwned),
      });
    } catch (error) {
      showFailure(error, (reason) => `理解失败：${reason}`);
    } finally {
      setIsUnderstanding(false);
    }
  };

  const start = () =>
    guardStart(async () => {
      const isSameWork = captureWork();
      const picked = await openMediaPicker({
        scene: MediaPickerScene.CreationCharacter,
        selectionMode: 'single',
      });
      const source_url = picked?.imageItems[0]?.media_url;
      if (!source_url || !isSameWork()) return;
      setForm({ ...EMPTY_FORM, source_url });
      setIsOpen(true);
      await understand(source_url);
    });

  const cancel = () => {
    setIsOpen(false);
    change({ tagQuery: '', alreadyOwned: false });
  };

  const toggleTag = (name: string) => {
    const { tagNames } = form;
    if (tagNames.includes(name)) change({ tagNames: tagNames.filter((chosen) => chosen !== name) });
    else if (tagNames.length < STICKER_TAG_MAX_COUNT) change({ tagNames: [...tagNames, name] });
    else message.info(TOO_MANY_TAGS);
  };

  /** Runs one task at a time, so that an import doesn't miss a tag that is still being added. */
  const run = (kind: 'addTag' | 'import', failurePrefix: string, task: () => Promise<void>) =>
    guardTask(async () => {
      setRunningTask(kind);
      try {
        await task();
      } catch (error) {
        showFailure(error, (reason) => `${failurePrefix}${reason}`);
      } finally {
        setRunningTask(null);
      }
    });

  const addTag = () => {
    const name = form.tagQuery.trim();
    if (name === '') return;
    const problem = findNewTagProblem(name, form.tagNames);
    if (problem) {
      message.info(problem);
      return;
    }
    void run('addTag', '添加标签失败：', async () => {
      const { items } = await apiCreationEnsureStickerTags({ bodyParams: { names: [name] } });
      const added = items[0]?.name;
      if (!added) throw new Error('请稍后重试');
      setForm((current) => ({
        ...current,
        tagNames: [...new Set([...current.tagNames, added])].slice(0, STICKER_TAG_MAX_COUNT),
        tagQuery: '',
      }));
      reloadTags();
    });
  };

  const importSticker = () => {
    const { source_url, tagNames, alreadyOwned } = form;
    const description = form.description.trim();
    if (!source_url) return;
    const problem = findStickerProblem(description, tagNames);
    if (problem) {
      message.info(problem);
      return;
    }
    const isSameWork = captureWork();
    void run('import', '入库失败：', async () => {
      const bodyParams = { source_url, description, tag_names: tagNames };
      const sticker = await apiCreationImportSticker({ bodyParams });
      if (!sticker?.media_id) throw new Error('请稍后重试');
      // If the author has cancelled or opened another work, the sticker is only added to the library.
      if (!isSameWork() || !isStillOpen.current) return;
      onImported({ ...sticker, tag_names: sticker.tag_names ?? tagNames, source_url });
      setIsOpen(false);
      change({ tagQuery: '', alreadyOwned: false });
      reloadTags();
      message.success(
        sticker.updatedExisting || alreadyOwned
          ? '已更新原表情的描述与标签，并加入已选'
          : '表情已入库并加入已选',
      );
    });
  };

  return {
    form,
    change,
    isOpen,
    isUnderstanding,
    isWorking: runningTask !== null,
    isImporting: runningTask === 'import',
    start,
    cancel,
    toggleTag,
    addTag,
    importSticker,
  };
}
