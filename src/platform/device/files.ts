import { File, Paths } from 'expo-file-system';

/** Downloads a web file into the device's cache and returns its local address. */
export async function downloadToCache(url: string, fileName: string): Promise<string> {
  const uri = Paths.join(Paths.cache, fileName);
  await File.downloadFileAsync(url, new File(uri));
  return uri;
}

type NamedFile = { uri: string; name: string; type: string };

/** Prepares a file for a multipart upload. A phone reads the data while it sends the request. */
export async function readUploadFile(file: NamedFile): Promise<NamedFile> {
  return file;
}
