export type PickedFile = {
  uri: string;
  name: string;
  mimeType?: string;
  size?: number;
  /** The data itself, where the platform hands it over. */
  file?: Blob;
};

/** One file from the browser's own dialog; null when the user turns back. */
export function pickFile(mimeTypes: string | string[]): Promise<PickedFile | null> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = String(mimeTypes);
  input.hidden = true;
  // Safari can drop the choice if the field isn't in the page.
  document.body.append(input);
  return new Promise<PickedFile | null>((resolve) => {
    input.addEventListener('cancel', () => resolve(null));
    input.addEventListener('change', () => {
      const file = input.files?.[0];
      if (!file) return resolve(null);
      const { name, type, size } = file;
      resolve({ uri: URL.createObjectURL(file), name, mimeType: type, size, file });
    });
    input.click();
  }).finally(() => input.remove());
}

/** The file's beginning, read in the given encoding; "\uFFFD" stands for what doesn't fit it. */
export async function readFileText(
  { file }: PickedFile,
  { encoding, maxBytes }: { encoding: string; maxBytes: number },
): Promise<string> {
  const bytes = await file?.slice(0, maxBytes).arrayBuffer();
  return new TextDecoder(encoding, { ignoreBOM: true }).decode(bytes);
}
