import { Button, type ButtonProps } from 'react-native-paper';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';

type DialogButtonProps = Omit<ButtonProps, 'children'> & { label: string };

/** A button of a form dialog; its clicks are recorded under its label. */
export function DialogButton({ label, ...rest }: DialogButtonProps) {
  return (
    <TrackReport name={label} event={TrackEventType.Click}>
      <Button {...rest}>{label}</Button>
    </TrackReport>
  );
}
