import { File, Paths } from 'expo-file-system';

/** Stores what lies at a web address in a temporary file; gives its address on the device. */
export async function downloadToCache(url: string, fileName: string): Promise<string> {
  const uri = Paths.join(Paths.cache, fileName);
  await File.downloadFileAsync(url, new File(uri));
  return uri;
}

type NamedFile = { uri: string; name: string; type: string };

/** The file as a multipart upload takes it: the phone reads it from its address while sending. */
export async function readUploadFile(file: NamedFile): Promise<NamedFile> {
  return file;
}
