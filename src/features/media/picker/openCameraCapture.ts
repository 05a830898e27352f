import {
  readCameraPermission,
  requestCameraPermission,
  takePhoto,
} from '@/platform/device/imagePicker';
import { readCaller } from '@/platform/server/caller';
import { showFailure } from '@/platform/server/showFailure';
import { withLoading } from '@/ui/overlays/toast/message';
import { ensureSystemPermission } from './ensureSystemPermission';
import { mediaPickerAssetToUploadBody } from './mediaPickerAssetToUploadBody';
import { runMediaPickerUploadForScene } from './runMediaPickerUploadForScene';
import type { MediaPickerScene, MediaPickResult } from './types';

/** Takes a photo and uploads it. Returns null if there is no photo or the upload fails. */
export async function openCameraCapture({
  scene,
}: {
  scene: MediaPickerScene;
}): Promise<MediaPickResult | null> {
  const caller = readCaller();
  if (!(await ensureCameraPermission())) return null;
  try {
    const photo = await takePhoto();
    if (!photo) return null;
    const imageItems = await withLoading('图片上传中…', async () =>
      runMediaPickerUploadForScene(scene, {
        files: [await mediaPickerAssetToUploadBody(photo)],
        caller,
      }),
    );
    return { imageItems };
  } catch (error) {
    console.warn('[openCameraCapture]', error);
    showFailure(error, () => '拍照上传失败，请稍后重试');
    return null;
  }
}

function ensureCameraPermission(): Promise<boolean> {
  return ensureSystemPermission({
    name: '相机',
    settingsContent: '请在系统设置中允许使用相机，设置完成后回来点「我已设置」继续拍照',
    deniedMessage: '尚未开启相机权限，请在设置中允许后重试',
    getPermission: readCameraPermission,
    requestPermission: requestCameraPermission,
  });
}
