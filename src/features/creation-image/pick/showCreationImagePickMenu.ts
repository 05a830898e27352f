import { type Href, router } from 'expo-router';
import { ColorTone } from '@/shared/color-tone';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import type { ActionSheetOption } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { leaveOverlayCoveringsForRoute } from '@/ui/overlays/covering/useOverlayCoveringStore';
import { tabIdBySceneType } from '../library/assetLibraryTabs';
import type { CreationImagePickRequest } from '../types';
import { pickAlbumRawImage } from './pickAlbumRawImage';
import { startCreationImagePick } from './startCreationImagePick';
import { useCreationImagePickStore } from './useCreationImagePickStore';

type PickMenuRequest = Omit<CreationImagePickRequest, 'working'> & {
  /** Menu rows above the three image sources. */
  leadingOptions?: readonly ActionSheetOption[];
  /** Menu rows below the three image sources. */
  extraOptions?: readonly ActionSheetOption[];
  /** Whether the user is still on the page, checked after they chose an image from the album. */
  isWanted?: () => boolean;
};

/** Starts a pick, and lets the user choose where the image comes from. */
export function showCreationImagePickMenu({
  leadingOptions = [],
  extraOptions = [],
  isWanted = () => true,
  ...request
}: PickMenuRequest): void {
  const pickId = startCreationImagePick(request);
  const pickFromAlbum = async () => {
    const address = await pickAlbumRawImage();
    const { pickId: runningId, setWorking } = useCreationImagePickStore.getState();
    if (!address || pickId !== runningId || !isWanted()) return;
    setWorking({ source_url: address, crop_source_uri: address });
    openPickPage('/creation-standing-crop');
  };
  const library = {
    pathname: '/creation-asset-library',
    params: { tabId: tabIdBySceneType(request.scene_type) },
  } as const;

  actionSheet.show({
    tone: ColorTone.Dark,
    options: [
      ...leadingOptions,
      {
        key: 'ai',
        label: 'AI 创作图片',
        icon: 'auto-fix',
        emphasized: true,
        onPress: () => openPickPage('/creation-portrait'),
      },
      {
        key: 'library',
        label: '从资源库选取',
        icon: 'folder-multiple-image',
        onPress: () => openPickPage(library),
      },
      {
        key: 'album',
        label: '从相册选取',
        icon: 'image-multiple-outline',
        onPress: pickFromAlbum,
      },
      ...extraOptions,
    ],
  });
}

function openPickPage(href: Href): void {
  leaveOverlayCoveringsForRoute();
  router.navigate(href);
}
