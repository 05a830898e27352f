import { pickFile, readFileText } from '@/platform/device/filePicker';
import { SKIT_IDEA_MAX_LEN } from '@/shared/creation/types';
import { decodePlainText, isPlainTextFile } from '@/shared/util/plain-text-file';
import { truncateText } from '@/shared/util/text';

/** Enough bytes for `SKIT_IDEA_MAX_LEN` characters in any encoding. */
const MAX_BYTES = 64 * 1024;

/**
 * Lets the user pick a text file. Returns up to `SKIT_IDEA_MAX_LEN` characters of its text, or null
 * if they cancel.
 */
export async function pickLocalPlainTextDocument(): Promise<string | null> {
  const file = await pickFile(['text/*', 'text/plain', 'text/markdown']);
  if (!file) return null;
  if (!isPlainTextFile(file)) {
    throw new Error('仅支持 txt / md / log 等纯文本，也可直接粘贴设定');
  }
  const content = await decodePlainText((encoding) =>
    readFileText(file, { encoding, maxBytes: MAX_BYTES }),
  );
  if (content === null) throw new Error('无法识别文件编码，请另存为 UTF-8 或直接粘贴设定');
  const text = truncateText(content.trim(), SKIT_IDEA_MAX_LEN);
  if (!text) throw new Error('文件内容为空，请换一份或直接粘贴设定');
  return text;
}
