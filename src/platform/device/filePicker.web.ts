export type PickedFile = {
  uri: string;
  name: string;
  mimeType?: string;
  size?: number;
  /** The data itself, where the platform hands it over. */
  file?: Blob;
};

/** One file from the browser's own dialog; null when the user turns back. */
export function pickFile(mimeType: string): Promise<PickedFile | null> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = mimeType;
  return new Promise((resolve) => {
    input.addEventListener('cancel', () => resolve(null));
    input.addEventListener('change', () => {
      const file = input.files?.[0];
      if (!file) return resolve(null);
      const { name, type, size } = file;
      resolve({ uri: URL.createObjectURL(file), name, mimeType: type, size, file });
    });
    input.click();
  });
}
