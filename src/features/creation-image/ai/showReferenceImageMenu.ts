import { router } from 'expo-router';
import { openMediaPicker } from '@/features/media/picker/openMediaPicker';
import { MediaPickerScene } from '@/features/media/picker/types';
import type { MediaSceneType } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import { tabIdBySceneType } from '../library/assetLibraryTabs';
import { useCreationImagePickStore } from '../pick/useCreationImagePickStore';

/** Lets the user choose a reference image for the AI. */
export function showReferenceImageMenu(
  scene: MediaSceneType,
  onPicked: (address: string) => void,
): void {
  actionSheet.show({
    tone: ColorTone.Dark,
    options: [
      {
        key: 'library',
        label: '从资源库选取',
        icon: 'folder-multiple-image',
        onPress: () => {
          useCreationImagePickStore.getState().setReferImageOnPicked(onPicked);
          router.navigate({
            pathname: '/creation-asset-library',
            params: { tabId: tabIdBySceneType(scene) },
          });
        },
      },
      {
        key: 'album',
        label: '从相册选取',
        icon: 'image-multiple-outline',
        onPress: async () => {
          const result = await openMediaPicker({
            scene: MediaPickerScene.CreationCharacter,
            selectionMode: 'single',
          });
          const address = result?.imageItems[0]?.media_url.trim();
          if (address) onPicked(address);
        },
      },
    ],
  });
}
