/** The length of an archive's end record without its comment. */
const END_LENGTH = 22;
/** The length of an end record with the longest possible comment. */
export const MAX_ARCHIVE_END_LENGTH = END_LENGTH + 0xffff;
const END_SIGNATURE = 0x06054b50;

/**
 * Whether a file of `size` bytes that ends with `end` is a complete ZIP archive, such as an Android
 * package. An interrupted download has no end record.
 */
export function isCompleteArchive(size: number, end: Uint8Array): boolean {
  const view = new DataView(end.buffer, end.byteOffset, end.byteLength);
  for (let offset = end.length - END_LENGTH; offset >= 0; offset--) {
    if (view.getUint32(offset, true) !== END_SIGNATURE) continue;
    const directoryLength = view.getUint32(offset + 12, true);
    const directoryStart = view.getUint32(offset + 16, true);
    const commentLength = view.getUint16(offset + 20, true);
    const isLast = offset + END_LENGTH + commentLength === end.length;
    if (isLast && directoryStart + directoryLength === size - end.length + offset) return true;
  }
  return false;
}
