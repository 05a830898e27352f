import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { ColorTone } from '@/shared/color-tone';
import { askDialog } from '@/ui/overlays/dialog/askDialog';

const KEY = STORAGE_KEYS.SKIT_SECTION_MEDIA_GENERATE_INTRO_ACKED;

const TEXT = [
  '根据对话剧情生成你们的剧情图片、视频。',
  '每次生成将消耗较多能量。',
  '为减少打扰，确认后下次不再提示。',
].join('\n\n');

/**
 * Returns whether the user accepts the cost. Doesn't ask again once it has been accepted on this
 * device.
 */
export async function confirmSkitSectionMediaGenerateIntro(): Promise<boolean> {
  if ((await AppStorage.getItem(KEY)) === 'true') return true;
  const isConfirmed = await askDialog({
    title: '生成专属影像',
    content: TEXT,
    confirmText: '确定生成',
    cancelText: '取消',
    theme: ColorTone.Dark,
  });
  // If saving fails, the app asks again next time.
  if (isConfirmed) await AppStorage.setItem(KEY, 'true').catch(console.warn);
  return isConfirmed;
}
