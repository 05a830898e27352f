import { getDocumentAsync } from 'expo-document-picker';
import { File, Paths } from 'expo-file-system';

export type PickedFile = {
  uri: string;
  name: string;
  mimeType?: string;
  size?: number;
  /** The data itself, where the platform hands it over. */
  file?: Blob;
};

/** One file from the system's own dialog; null when the user turns back. */
export async function pickFile(mimeTypes: string | string[]): Promise<PickedFile | null> {
  const { assets } = await getDocumentAsync({ type: mimeTypes });
  if (!assets) return null;
  const [chosen] = assets;
  if (!chosen) throw new Error('未选中文件');
  // Each choice takes the place of the last one, or their copies would pile up.
  const copy = new File(chosen.uri);
  await copy.move(new File(Paths.cache, 'picked-file'), { overwrite: true });
  // A document may lie on another machine, where its size shows only once it is here.
  return { uri: copy.uri, name: chosen.name, mimeType: chosen.mimeType, size: copy.size };
}

/** The file's beginning, read in the given encoding; "\uFFFD" stands for what doesn't fit it. */
export async function readFileText(
  { uri }: PickedFile,
  { encoding, maxBytes }: { encoding: string; maxBytes: number },
): Promise<string> {
  const data = await loadBlob(uri);
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onerror = () => reject(new Error('读取文件失败'));
    reader.onload = () => resolve(String(reader.result ?? '\uFFFD'));
    // The system knows encodings that the script engine doesn't.
    reader.readAsText(data.slice(0, maxBytes), encoding);
  });
}

function loadBlob(uri: string): Promise<Blob> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.onerror = () => reject(new Error('读取文件失败'));
    request.onload = () => resolve(request.response);
    request.responseType = 'blob';
    request.open('GET', uri);
    request.send();
  });
}
