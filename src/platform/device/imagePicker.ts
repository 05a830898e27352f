import {
  getCameraPermissionsAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';

/** An image or video as the system's picker or camera returns it. */
export type PickedMediaAsset = Pick<
  ImagePickerAsset,
  'uri' | 'type' | 'fileName' | 'fileSize' | 'mimeType' | 'width' | 'height' | 'file'
>;

type Permission = { granted: boolean; canAskAgain: boolean };

export function readCameraPermission(): Promise<Permission> {
  return getCameraPermissionsAsync();
}

export function requestCameraPermission(): Promise<Permission> {
  return requestCameraPermissionsAsync();
}

/** Opens the camera. Returns null if the user cancels. */
export async function takePhoto(): Promise<PickedMediaAsset | null> {
  const { assets } = await launchCameraAsync({ mediaTypes: ['images'], quality: 1 });
  return assets?.[0] ?? null;
}

/**
 * Opens the system's picker. Returns an empty list if the user cancels. With a `quality` below 1, a
 * phone decodes each image at full size, and only PNG files stay transparent.
 */
export async function chooseFromSystem(options: ImagePickerOptions): Promise<PickedMediaAsset[]> {
  return (await launchImageLibraryAsync(options)).assets ?? [];
}
