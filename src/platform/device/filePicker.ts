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
export async function pickFile(mimeType: string): Promise<PickedFile | null> {
  const { result: chosen } = await File.pickFileAsync({ mimeTypes: mimeType });
  if (!chosen) return null;
  // A document may lie on another machine, where its size shows only once it is here.
  const copy = new File(Paths.cache, 'picked-file');
  await chosen.copy(copy, { overwrite: true });
  return {
    uri: copy.uri,
    name: readDocumentName(chosen.uri),
    mimeType: chosen.type,
    size: copy.size,
  };
}

/** An address such as "content://…/document/primary%3AMusic%2Fsong.mp3" ends in the file's name. */
function readDocumentName(uri: string): string {
  return decodeURIComponent(uri).split(/[/:]/).at(-1) || 'file';
}
