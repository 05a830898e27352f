import { setStringAsync } from 'expo-clipboard';

export async function copyText(text: string): Promise<void> {
  // Also works on pages without https, where the browser keeps its own clipboard closed.
  if (!(await setStringAsync(text))) throw new Error('the browser refuses to copy');
}

/** Puts the picture itself on the clipboard, not its address. */
export async function copyPicture(address: string): Promise<void> {
  // Handed over as a promise: a browser may refuse a copy that comes long after the press.
  const picture = fetchAsPng(address);
  await navigator.clipboard.write([new ClipboardItem({ 'image/png': picture })]);
}

/** The only kind of picture that browsers take. */
async function fetchAsPng(address: string): Promise<Blob> {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`fetch image failed: ${response.status}`);
  const picture = await createImageBitmap(await response.blob());
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  canvas.getContext('2d')?.drawImage(picture, 0, 0);
  return canvas.convertToBlob();
}
