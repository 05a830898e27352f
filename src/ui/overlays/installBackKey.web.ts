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
    layFloor();
    return {
      remove: () => {
        listeners = listeners.filter((other) => other !== listener);
      },
    };
  };
  window.addEventListener('keydown', notePress, true);
  window.addEventListener('keyup', hearEscape);
  dropLateAddresses();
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
  const { navigation } = window; // missing in older browsers
  const go = history.go.bind(history);
  /** Where the router is. */
  let home = navigation?.currentEntry;
  let routerStepAt = Number.NEGATIVE_INFINITY;
  let isUndoing = false;

  history.go = (delta) => {
    routerStepAt = performance.now();
    go(delta);
  };
  navigation?.addEventListener('currententrychange', ({ navigationType }) => {
    if (navigationType !== 'traverse') home = window.navigation.currentEntry;
  });
  const undo = () => {
    isUndoing = true;
    if (!navigation || !home) return go(1);
    navigation.traverseTo(home.key).committed?.catch(() => {
      isUndoing = false; // another page has opened meanwhile
    });
  };

  const hearStep = (event: PopStateEvent) => {
    const isRouterStep = performance.now() - routerStepAt < STEP_MS;
    routerStepAt = Number.NEGATIVE_INFINITY;
    const entry = navigation?.currentEntry;
    if (isUndoing && entry?.key === home?.key) {
      event.stopImmediatePropagation();
      isUndoing = false;
      pressBack(event.timeStamp);
    } else if (isUndoing || (!isRouterStep && listeners.length > 0)) {
      event.stopImmediatePropagation();
      undo(); // also a second step that comes while the first one is taken back
    } else if (event.state?.isFloor && home && home.index - 1 === entry?.index) {
      event.stopImmediatePropagation();
      // Nothing is open: the way leads on, out of the page.
      history.replaceState(event.state, '', home.url);
      go(-1);
    } else {
      home = entry;
    }
  };
  window.addEventListener('popstate', hearStep, true);
}

/**
 * The router writes a page's address down a moment after it has opened the page. When somebody steps
 * back in between, the address would stand over the page below.
 */
function dropLateAddresses() {
  const replace = history.replaceState.bind(history);
  /** The ids by which the router knows its pages begin alike until a reload. */
  const startOf = (id: unknown) => String(id).split(':', 1)[0];
  history.replaceState = (state, title, address) => {
    const { id } = history.state ?? {};
    const isLate = state?.id !== id && startOf(state?.id) === startOf(id);
    if (!isLate) replace(state, title, address);
  };
}

/**
 * A step back from the first page would leave the site, and nobody could take it back. The page gets
 * a second entry to step down to; with nothing open, the way leads on from there.
 */
function layFloor() {
  const { navigation } = window;
  const index = navigation?.currentEntry?.index;
  if (index === undefined || navigation.entries()[index - 1]?.sameDocument) return;
  const id = history.state?.id; // by which the router knows the page
  history.replaceState({ id, isFloor: true }, '');
  history.pushState({ id }, '');
}
