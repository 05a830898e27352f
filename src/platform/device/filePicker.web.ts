export type PickedFile = {
  uri: string;
  name: string;
  mimeType?: string;
  size?: number;
  /** The file's data, which only browsers provide. */
  file?: Blob;
};

/** Lets the user pick one file in the browser's dialog. Returns null if the user cancels. */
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

/** Decodes the start of the file with the given encoding. Invalid bytes become "\uFFFD". */
export async function readFileText(
  { file }: PickedFile,
  { encoding, maxBytes }: { encoding: string; maxBytes: number },
): Promise<string> {
  const bytes = await file?.slice(0, maxBytes).arrayBuffer();
  return new TextDecoder(encoding, { ignoreBOM: true }).decode(bytes);
}
