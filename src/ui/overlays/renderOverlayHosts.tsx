import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { ActionSheetHost } from './actionSheet/ActionSheetHost';
import { DialogProvider } from './dialog/DialogProvider';
import { PageSheetHost } from './pageSheet/PageSheetHost';
import { FullscreenTextEditorHost } from './textEditor/FullscreenTextEditorHost';
import { MessageSnackbar } from './toast/MessageSnackbar';

/** For tests: the overlay hosts in the order of the root layout. */
export async function renderOverlayHosts(): Promise<void> {
  await render(
    <PaperProvider>
      <DialogProvider />
      <ActionSheetHost />
      <PageSheetHost />
      <FullscreenTextEditorHost />
      <MessageSnackbar />
    </PaperProvider>,
  );
}

/** Lets a call and its answers reach the screen, leaving motions included. */
export async function settle(call: () => unknown = () => {}): Promise<void> {
  await act(async () => void call());
  await act(async () => void (await jest.advanceTimersByTimeAsync(400)));
}

export async function press(text: string): Promise<void> {
  await fireEvent.press(screen.getByText(text));
  await settle();
}

export async function pressBackKey(): Promise<void> {
  await settle(() => DeviceEventEmitter.emit('hardwareBackPress'));
}

/** Whether the first text is drawn above the second one. */
export function isAbove(upper: string, lower: string): boolean {
  const drawn = JSON.stringify(screen.toJSON());
  return drawn.lastIndexOf(`"${upper}"`) > drawn.lastIndexOf(`"${lower}"`);
}
