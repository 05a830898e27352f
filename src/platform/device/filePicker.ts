import { getDocumentAsync } from 'expo-document-picker';
import { File, Paths } from 'expo-file-system';

export type PickedFile = {
  uri: string;
  name: string;
  mimeType?: string;
  size?: number;
  /** The file's data, which only browsers provide. */
  file?: Blob;
};

/** Lets the user pick one file in the system's dialog. Returns null if the user cancels. */
export async function pickFile(mimeTypes: string | string[]): Promise<PickedFile | null> {
  const { assets } = await getDocumentAsync({ type: mimeTypes });
  if (!assets) return null;
  const [chosen] = assets;
  if (!chosen) throw new Error('未选中文件');
  // Overwrites the previous file, because the picker's copies would pile up.
  const copy = new File(chosen.uri);
  await copy.move(new File(Paths.cache, 'picked-file'), { overwrite: true });
  // A document may be stored in the cloud, so its size is known only after the copy.
  return { uri: copy.uri, name: chosen.name, mimeType: chosen.mimeType, size: copy.size };
}

/** Decodes the start of the file with the given encoding. Invalid bytes become "\uFFFD". */
export async function readFileText(
  { uri }: PickedFile,
  { encoding, maxBytes }: { encoding: string; maxBytes: number },
): Promise<string> {
  const data = await loadBlob(uri);
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onerror = () => reject(new Error('读取文件失败'));
    reader.onload = () => resolve(String(reader.result ?? '\uFFFD'));
    // The system supports encodings that the JavaScript engine lacks.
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
