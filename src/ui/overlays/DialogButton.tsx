import { Button, type ButtonProps } from 'react-native-paper';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';

type DialogButtonProps = Omit<ButtonProps, 'children'> & { label: string };

/** A button in a form dialog. Its label is also its name in click analytics. */
export function DialogButton({ label, ...rest }: DialogButtonProps) {
  return (
    <TrackReport name={label} event={TrackEventType.Click}>
      <Button {...rest}>{label}</Button>
    </TrackReport>
  );
}
