import { EmptyState } from '@/ui/display/EmptyState';

type VoiceEmptyStateProps = {
  title: string;
  description?: string;
  /** Shown only together with `onActionPress`. */
  actionLabel?: string;
  onActionPress?: () => void;
};

export function VoiceEmptyState({
  title,
  description,
  actionLabel,
  onActionPress,
}: VoiceEmptyStateProps) {
  return (
    <EmptyState
      icon="microphone-off"
      text={description ? `${title}\n${description}` : title}
      actions={
        actionLabel && onActionPress ? [{ label: actionLabel, onPress: onActionPress }] : undefined
      }
    />
  );
}
