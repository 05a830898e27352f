import {
  getCameraPermissionsAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';

/** A picture or video as the system's own dialogs and camera hand it over. */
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

/** Null when the user turns back. */
export async function takePhoto(): Promise<PickedMediaAsset | null> {
  const { assets } = await launchCameraAsync({ mediaTypes: ['images'], quality: 1 });
  return assets?.[0] ?? null;
}

/** Opens the system's own dialog; an empty list when the user turns back. */
export async function chooseFromSystem(options: ImagePickerOptions): Promise<PickedMediaAsset[]> {
  return (await launchImageLibraryAsync(options)).assets ?? [];
}
