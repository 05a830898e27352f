import { resolveMediaPickerMediaTypes } from '../pickOptions';
import type { MediaPickerOpenOptions } from '../types';

/** Returns the label of the button that adds media through the system's own dialog. */
export function formatAddLabel(options: MediaPickerOpenOptions | null): string {
  const [type, ...others] = resolveMediaPickerMediaTypes(options);
  if (others.length > 0) return '选择媒体';
  return type === 'video' ? '选择视频' : '选择图片';
}
