import {
  ContentScale,
  resolveEffectiveContentScale as resolveSharedContentScale,
} from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { dialog } from '@/ui/overlays/dialog/dialog';

/** Returns the level for a stored value, or the default level if the value is unknown. */
export function resolveEffectiveContentScale(scale: unknown): ContentScale {
  return resolveSharedContentScale(scale, true);
}

type ContentScaleChange = {
  selectedScale: ContentScale;
  content_scale: ContentScale;
  onChange: (scale: ContentScale) => void;
  saving?: boolean;
  theme?: ColorTone;
};

export function requestContentScaleChange({
  selectedScale,
  content_scale,
  onChange,
  saving = false,
  theme = ColorTone.Dark,
}: ContentScaleChange): void {
  if (saving || content_scale === selectedScale) return;
  if (content_scale === ContentScale.Restricted) {
    confirmRestrictedContentScale(theme, () => onChange(content_scale));
  } else {
    onChange(content_scale);
  }
}

function confirmRestrictedContentScale(theme: ColorTone, onConfirm: () => void): void {
  dialog.confirm({
    theme,
    title: '未成年人禁止',
    content: '开启后可能会出现露骨成人内容，请谨慎开启。',
    confirmText: '我已满18岁',
    cancelText: '取消',
    onConfirm,
  });
}
