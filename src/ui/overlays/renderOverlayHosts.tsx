import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { ActionSheetHost } from './actionSheet/ActionSheetHost';
import { DialogProvider } from './dialog/DialogProvider';
import { PageSheetHost } from './pageSheet/PageSheetHost';
import { FullscreenTextEditorHost } from './textEditor/FullscreenTextEditorHost';
import { MessageSnackbar } from './toast/MessageSnackbar';

/** Renders the most common overlay hosts, in the order of the root layout. */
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

/** Runs a call and waits for its effects on the screen, including closing animations. */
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

/** Returns whether the first text is drawn after the second one, and therefore above it. */
export function isAbove(upper: string, lower: string): boolean {
  const tree = JSON.stringify(screen.toJSON());
  return tree.lastIndexOf(`"${upper}"`) > tree.lastIndexOf(`"${lower}"`);
}
