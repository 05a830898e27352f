import { setStringAsync } from 'expo-clipboard';

export async function copyText(text: string): Promise<void> {
  // `setStringAsync` also works on pages without https, where browsers have no clipboard API.
  if (!(await setStringAsync(text))) throw new Error('the browser refused to copy');
}

/** Copies the image itself, not its address. */
export async function copyPicture(address: string): Promise<void> {
  // Passed as a promise, because a browser may refuse a copy that starts long after the tap.
  const picture = fetchAsPng(address);
  await navigator.clipboard.write([new ClipboardItem({ 'image/png': picture })]);
}

/** Loads an image as PNG, the only image type that all browsers accept on the clipboard. */
async function fetchAsPng(address: string): Promise<Blob> {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`fetch image failed: ${response.status}`);
  const picture = await createImageBitmap(await response.blob());
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  canvas.getContext('2d')?.drawImage(picture, 0, 0);
  return canvas.convertToBlob();
}
