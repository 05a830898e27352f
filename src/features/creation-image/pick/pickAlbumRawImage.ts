import { launchSingleImageFromLibrary } from '@/features/media/picker/launchSingleImageFromLibrary';
import { showFailure } from '@/platform/server/showFailure';
import { withLoading } from '@/ui/overlays/toast/message';

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** The local address of one picture from the album; null when none came of it. */
export async function pickAlbumRawImage(): Promise<string | null> {
  try {
    const picture = await withLoading('正在打开相册…', async () => {
      // The menu is gone and the toast drawn before the system's page takes the screen.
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
