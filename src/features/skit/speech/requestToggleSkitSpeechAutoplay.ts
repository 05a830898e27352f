import { ColorTone } from '@/shared/color-tone';
import { askDialog } from '@/ui/overlays/dialog/askDialog';

/** Asks for confirmation before turning autoplay on, because autoplay can use a lot of energy. */
export async function requestToggleSkitSpeechAutoplay({
  autoplayEnabled,
  onToggle,
}: {
  autoplayEnabled: boolean;
  onToggle: () => void;
}): Promise<void> {
  const shouldToggle =
    autoplayEnabled ||
    (await askDialog({
      theme: ColorTone.Dark,
      title: '开启自动语音播放？',
      content: '开启后，未来所有新消息都将连续播放，此操作可能耗费较多能量，确认继续？',
      confirmText: '继续',
      cancelText: '取消',
    }));
  if (shouldToggle) onToggle();
}
