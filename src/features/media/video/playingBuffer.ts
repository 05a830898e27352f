/**
 * On Android, a player otherwise buffers up to 144 MB in the app's heap, which some phones limit to
 * 192 MB.
 */
export const PLAYING_BUFFER = { maxBufferBytes: 32_000_000 };
