import { EmptyState } from '@/ui/display/EmptyState';

type VoiceEmptyStateProps = {
  title: string;
  description?: string;
  /** Drawn only together with what it does. */
  actionLabel?: string;
  onActionPress?: () => void;
};

/** Stands where there is no voice to show. */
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
      ways={
        actionLabel && onActionPress ? [{ label: actionLabel, onPress: onActionPress }] : undefined
      }
    />
  );
}
