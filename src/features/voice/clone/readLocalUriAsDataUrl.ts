/** Reads a local file as a data URL, which the server accepts within JSON. */
export async function readLocalUriAsDataUrl(uri: string, mimeType: string): Promise<string> {
  const response = await fetch(uri);
  if (!response.ok) throw new Error('读取录音文件失败');
  const dataUrl = await readAsDataUrl(await response.blob());
  // Replaces the type, because phones only guess it from the file's name.
  return `data:${mimeType};base64,${dataUrl.slice(dataUrl.indexOf(',') + 1)}`;
}

function readAsDataUrl(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const failure = new Error('读取录音失败');
    const reader = new FileReader();
    reader.onerror = () => reject(reader.error ?? failure);
    reader.onload = () =>
      typeof reader.result === 'string' ? resolve(reader.result) : reject(failure);
    reader.readAsDataURL(blob);
  });
}
