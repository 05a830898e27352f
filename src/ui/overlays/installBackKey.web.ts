import { router } from 'expo-router';
import { BackHandler } from 'react-native';

type BackListener = Parameters<typeof BackHandler.addEventListener>[1];

/** A step of the router's that has not arrived by then leads nowhere. */
const STEP_MS = 1000;

let listeners: BackListener[] = [];
let isPlainPress = false;

/**
 * Gives the browser a back key: whatever listens for the phone's, the kit's dialogs included, hears
 * Escape and the browser's own "back".
 */
export function installBackKey(): void {
  BackHandler.addEventListener = (_name, listener) => {
    listeners = [...listeners, listener];
    return {
      remove: () => {
        listeners = listeners.filter((other) => other !== listener);
      },
    };
  };
  window.addEventListener('keydown', notePress, true);
  window.addEventListener('keyup', hearEscape);
  hearBrowserBack();
}

function pressBack(timeStamp: number) {
  const taker = listeners.findLast((listener) =>
    listener({ type: 'hardwareBackPress', timeStamp }),
  );
  if (!taker && router.canGoBack()) router.back();
}

/** Escape also ends the composing of Chinese text and closes the browser's own dialogs. */
function notePress({ key, isComposing }: KeyboardEvent) {
  isPlainPress = key === 'Escape' && !isComposing && !document.querySelector('dialog[open]');
}

/** On release, as the toolkit's modal windows do: they lie above all layers and keep the key. */
function hearEscape({ key, timeStamp }: KeyboardEvent) {
  if (key !== 'Escape' || !isPlainPress) return;
  isPlainPress = false;
  const field = document.activeElement;
  if ((field instanceof HTMLTextAreaElement || field instanceof HTMLInputElement) && field.value) {
    field.blur();
    return;
  }
  pressBack(timeStamp);
}

/**
 * The browser tells of a step only after taking it. While something listens for the back key, the
 * step is taken back before the router hears of it, and the listener is asked instead.
 */
function hearBrowserBack() {
  const go = history.go.bind(history);
  let routerStepAt = Number.NEGATIVE_INFINITY;
  let isUndoing = false;
  let distance = -1; // all that older browsers let us assume

  history.go = (delta) => {
    routerStepAt = performance.now();
    go(delta);
  };
  window.navigation?.addEventListener('currententrychange', ({ from }) => {
    const { currentEntry } = window.navigation;
    if (currentEntry) distance = currentEntry.index - from.index;
  });

  const hearStep = (event: PopStateEvent) => {
    const isRouterStep = performance.now() - routerStepAt < STEP_MS;
    routerStepAt = Number.NEGATIVE_INFINITY;
    if (isUndoing) {
      event.stopImmediatePropagation();
      isUndoing = false;
      pressBack(event.timeStamp);
    } else if (!isRouterStep && listeners.length > 0) {
      event.stopImmediatePropagation();
      isUndoing = true;
      go(-distance);
    }
  };
  window.addEventListener('popstate', hearStep, true);
}
