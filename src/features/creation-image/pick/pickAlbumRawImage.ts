import { launchSingleImageFromLibrary } from '@/features/media/picker/launchSingleImageFromLibrary';
import { showFailure } from '@/platform/server/showFailure';
import { withLoading } from '@/ui/overlays/toast/message';

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** Lets the user choose an image from the album. Returns its local address, or null. */
export async function pickAlbumRawImage(): Promise<string | null> {
  try {
    const picture = await withLoading('正在打开相册…', async () => {
      // Lets the menu close and the toast appear before the system's photo picker opens.
      await nextFrame();
      await nextFrame();
      return launchSingleImageFromLibrary({ skipSystemEditing: true });
    });
    return picture?.uri ?? null;
  } catch (error) {
    showFailure(error, '选图失败，请稍后重试');
    return null;
  }
}
