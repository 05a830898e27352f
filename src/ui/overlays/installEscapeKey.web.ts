import { BackHandler } from 'react-native';

type BackListener = Parameters<typeof BackHandler.addEventListener>[1];

let listeners: BackListener[] = [];
let isPlainPress = false;

/** Gives the browser a back key: whatever listens for the phone's, the kit's dialogs included, hears Escape. */
export function installEscapeKey(): void {
  BackHandler.addEventListener = (_name, listener) => {
    listeners = [...listeners, listener];
    return {
      remove: () => {
        listeners = listeners.filter((other) => other !== listener);
      },
    };
  };
  window.addEventListener('keydown', notePress, true);
  window.addEventListener('keyup', goBack);
}

/** Escape also ends the composing of Chinese text and closes the browser's own dialogs. */
function notePress({ key, isComposing }: KeyboardEvent) {
  isPlainPress = key === 'Escape' && !isComposing && !document.querySelector('dialog[open]');
}

/** On release, as the toolkit's modal windows do: they lie above all layers and keep the key. */
function goBack({ key, timeStamp }: KeyboardEvent) {
  if (key !== 'Escape' || !isPlainPress) return;
  isPlainPress = false;
  const field = document.activeElement;
  if ((field instanceof HTMLTextAreaElement || field instanceof HTMLInputElement) && field.value) {
    field.blur();
    return;
  }
  listeners.findLast((listener) => listener({ type: 'hardwareBackPress', timeStamp }));
}
