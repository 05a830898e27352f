import { resolveMediaPickerMediaTypes } from '../pickOptions';
import type { MediaPickerOpenOptions } from '../types';

/** The button that opens the system's own dialog. */
export function formatAddLabel(options: MediaPickerOpenOptions | null): string {
  const [type, ...others] = resolveMediaPickerMediaTypes(options);
  if (others.length > 0) return '选择媒体';
  return type === 'video' ? '选择视频' : '选择图片';
}
