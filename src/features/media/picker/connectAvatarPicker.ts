import { connectAvatarPicker } from '@/platform/user/avatarPicker';
import { openMediaPicker } from './openMediaPicker';
import { MediaPickerScene } from './types';

connectAvatarPicker(async () => {
  const result = await openMediaPicker({
    scene: MediaPickerScene.UserProfile,
    selectionMode: 'single',
    aspectRatio: [1, 1],
  });
  return result?.imageItems[0]?.media_url ?? null;
});
