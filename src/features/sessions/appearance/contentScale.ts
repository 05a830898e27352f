import {
  ContentScale,
  resolveEffectiveContentScale as resolveSharedContentScale,
} from '@/shared/chat/sessions';
import { dialog } from '@/ui/overlays/dialog/dialog';

/** The level that a stored value stands for. */
export function resolveEffectiveContentScale(scale: unknown): ContentScale {
  return resolveSharedContentScale(scale, true);
}

type ContentScaleChange = {
  selectedScale: ContentScale;
  content_scale: ContentScale;
  onChange: (scale: ContentScale) => void;
  saving?: boolean;
};

export function requestContentScaleChange({
  selectedScale,
  content_scale,
  onChange,
  saving = false,
}: ContentScaleChange): void {
  if (saving || content_scale === selectedScale) return;
  if (content_scale === ContentScale.Restricted) {
    confirmRestrictedContentScale(() => onChange(content_scale));
  } else {
    onChange(content_scale);
  }
}

export function confirmRestrictedContentScale(onConfirm: () => void): void {
  dialog.confirm({
    title: '未成年人禁止',
    content: '开启后可能会出现露骨成人内容，请谨慎开启。',
    confirmText: '我已满18岁',
    cancelText: '取消',
    onConfirm,
  });
}
