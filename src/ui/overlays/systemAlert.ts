import { Alert } from 'react-native';
import type { SystemAlertButton } from './systemAlertButton';

/** The device's own alert: it shows also when the app can draw nothing. */
export function systemAlert(
  title: string,
  text = '',
  buttons: SystemAlertButton[] = [{ text: '确定' }],
): void {
  const cancelButton = buttons.find(({ style }) => style === 'cancel');
  Alert.alert(title, text, buttons, {
    cancelable: Boolean(cancelButton),
    onDismiss: cancelButton?.onPress,
  });
}
