import axios from 'axios';
import { setImageAsync, setStringAsync } from 'expo-clipboard';

export async function copyText(text: string): Promise<void> {
  await setStringAsync(text);
}

/** Copies the image itself, not its address. */
export async function copyPicture(address: string): Promise<void> {
  const { data } = await axios.get<Blob>(address, { responseType: 'blob' });
  await setImageAsync(await toBase64(data));
}

function toBase64(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}
