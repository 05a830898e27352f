import { T } from '@/shared/i18n/translate';
import { useCountdown } from '@/ui/hooks/useCountdown';
import { DialogActionButton } from './DialogActionButton';
import type { DialogOptions } from './useDialogStore';

type DialogConfirmButtonProps = {
  options: DialogOptions;
  isDark: boolean;
  isBusy: boolean;
  onPress: () => void;
};

export function DialogConfirmButton({
  options,
  isDark,
  isBusy,
  onPress,
}: DialogConfirmButtonProps) {
  const { type, destructiveConfirm, confirmText, countdownSeconds, countdownText } = options;
  const [secondsLeft] = useCountdown(countdownSeconds);
  const isCountingDown = secondsLeft > 0;
  const waitText = countdownText ?? T('等待 [seconds] 秒');
  const label = isCountingDown ? waitText.replace('[seconds]', String(secondsLeft)) : confirmText;
  const isDestructive = destructiveConfirm || type === 'error';
  return (
    <DialogActionButton
      label={label || T('确定')}
      variant={isDestructive ? 'destructive' : type === 'warning' ? 'warning' : 'confirm'}
      isDark={isDark}
      disabled={isBusy || isCountingDown}
      isBusy={isBusy}
      isCountingDown={isCountingDown}
      onPress={onPress}
    />
  );
}
