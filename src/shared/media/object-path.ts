import { trimText } from '@/shared/util/text';
import { parseHttpUrl } from '@/shared/util/url';

/** Returns a path inside the storage bucket unchanged, or throws an error if it is invalid. */
export function assertOssRelativePath(path: string): string {
  if (/^(\/|[a-z][a-z\d+.-]*:)/i.test(path.trim())) {
    throw new Error('OSS 资源路径不能是绝对地址');
  }
  const isValid =
    path === path.trim() && !/[\\?#]/.test(path) && path.split('/').every(isSafeSegment);
  if (!isValid) throw new Error('OSS 资源路径不合法');
  return path;
}

export function validOssRelativePath(path: string | null | undefined): string {
  try {
    return assertOssRelativePath(path ?? '');
  } catch {
    return '';
  }
}

function isSafeSegment(segment: string): boolean {
  try {
    const name = decodeURIComponent(segment);
    return !['', '.', '..'].includes(name) && !/[\\/]/.test(name);
  } catch {
    return false;
  }
}

/** Returns the extension of an address or a path, in lower case and without the dot. */
export function getUrlPathExtension(value: string | null | undefined): string | null {
  const text = trimText(value);
  const path = parseHttpUrl(text)?.pathname ?? text.replace(/[?#].*$/s, '');
  const name = path.slice(path.lastIndexOf('/') + 1);
  const dot = name.lastIndexOf('.');
  return dot > 0 ? name.slice(dot + 1).toLowerCase() : null;
}
