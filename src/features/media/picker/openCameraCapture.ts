import {
  getCameraPermissionsAsync,
  launchCameraAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { ensureSystemPermission } from './ensureSystemPermission';
import { IMAGE_JPEG_QUALITY } from './openMediaPicker';
import type { MediaPickerScene, MediaPickResult } from './types';
import { uploadPickedAssets } from './uploadPickedAssets';

/** Takes one photo and stores it; null when none came of it. */
export async function openCameraCapture({
  scene,
}: {
  scene: MediaPickerScene;
}): Promise<MediaPickResult | null> {
  if (!(await ensureCameraPermission())) return null;
  try {
    const { assets } = await launchCameraAsync({
      mediaTypes: ['images'],
      quality: IMAGE_JPEG_QUALITY,
    });
    if (!assets?.length) return null;
    const imageItems = await withLoading('图片上传中…', () => uploadPickedAssets(scene, assets));
    return { imageItems };
  } catch (error) {
    console.warn('[openCameraCapture]', error);
    if (!isSignedOutError(error)) message.error('拍照上传失败，请稍后重试');
    return null;
  }
}

function ensureCameraPermission(): Promise<boolean> {
  return ensureSystemPermission({
    name: '相机',
    settingsContent: '请在系统设置中允许使用相机，设置完成后回来点「我已设置」继续拍照',
    deniedMessage: '尚未开启相机权限，请在设置中允许后重试',
    getPermission: getCameraPermissionsAsync,
    requestPermission: requestCameraPermissionsAsync,
  });
}
