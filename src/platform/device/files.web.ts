/** Loads a web file as a blob, because a browser has no folder for temporary files. */
export async function downloadToCache(url: string, _fileName: string): Promise<string> {
  return URL.createObjectURL(await fetchBlob(url));
}

type NamedFile = { uri: string; name: string; type: string };

/** Prepares a file for a multipart upload, for which a browser needs the data itself. */
export async function readUploadFile({
  uri,
  name,
  type,
}: NamedFile): Promise<{ blob: Blob; name: string }> {
  const blob = await fetchBlob(uri);
  return { blob: blob.type ? blob : new Blob([blob], { type }), name };
}

async function fetchBlob(uri: string): Promise<Blob> {
  const response = await fetch(uri);
  if (!response.ok) throw new Error(`fetch file failed: ${response.status}`);
  return response.blob();
}
