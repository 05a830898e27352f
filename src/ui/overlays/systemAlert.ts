import { Alert } from 'react-native';
import type { SystemAlertButton } from './systemAlertButton';

/** Shows the device's own alert, which works even if the app can't render anything. */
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
