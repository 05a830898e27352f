import { router } from 'expo-router';
import { BackHandler } from 'react-native';

type BackListener = Parameters<typeof BackHandler.addEventListener>[1];

/**
 * The router moves through the history with `history.go`. The first step within this time after
 * such a call counts as the router's, and any other step as the user's.
 */
const STEP_MS = 1000;

let listeners: BackListener[] = [];
let shouldHandleEscape = false;

/**
 * Emulates the phone's back key in a browser. The listeners of `BackHandler` receive Escape and the
 * browser's back button.
 */
export function installBackKey(): void {
  BackHandler.addEventListener = (_name, listener) => {
    listeners = [...listeners, listener];
    addBaseEntry();
    return {
      remove: () => {
        listeners = listeners.filter((other) => other !== listener);
      },
    };
  };
  window.addEventListener('keydown', trackEscape, true);
  window.addEventListener('keyup', handleEscape);
  dropLateAddresses();
  interceptBrowserBack();
}

function pressBack(timeStamp: number) {
  const handler = listeners.findLast((listener) =>
    listener({ type: 'hardwareBackPress', timeStamp }),
  );
  if (!handler && router.canGoBack()) router.back();
}

/** Ignores Escape if it ends the composition of Chinese text or closes a `systemAlert`. */
function trackEscape({ key, isComposing }: KeyboardEvent) {
  shouldHandleEscape = key === 'Escape' && !isComposing && !document.querySelector('dialog[open]');
}

/**
 * Handles the release of the key, like the modals of react-native-web. An open modal is above all
 * layers and handles the key instead.
 */
function handleEscape({ key, timeStamp }: KeyboardEvent) {
  if (key !== 'Escape' || !shouldHandleEscape) return;
  shouldHandleEscape = false;
  const field = document.activeElement;
  if ((field instanceof HTMLTextAreaElement || field instanceof HTMLInputElement) && field.value) {
    field.blur();
    return;
  }
  pressBack(timeStamp);
}

/**
 * Lets listeners of the back key handle the browser's back button. The browser reports a step only
 * after taking it, so the step is undone before the router notices it.
 */
function interceptBrowserBack() {
  const { navigation } = window; // missing in older browsers
  const go = history.go.bind(history);
  /** The history entry that the router shows. */
  let routerEntry = navigation?.currentEntry;
  let routerStepAt = Number.NEGATIVE_INFINITY;
  let isUndoing = false;

  history.go = (delta) => {
    routerStepAt = performance.now();
    go(delta);
  };
  navigation?.addEventListener('currententrychange', ({ navigationType }) => {
    if (navigationType !== 'traverse') routerEntry = window.navigation.currentEntry;
  });
  const undo = () => {
    isUndoing = true;
    if (!navigation || !routerEntry) return go(1);
    navigation.traverseTo(routerEntry.key).committed?.catch(() => {
      isUndoing = false; // another page has opened in the meantime
    });
  };

  const handlePopState = (event: PopStateEvent) => {
    const isRouterStep = performance.now() - routerStepAt < STEP_MS;
    routerStepAt = Number.NEGATIVE_INFINITY;
    const entry = navigation?.currentEntry;
    if (isUndoing && entry?.key === routerEntry?.key) {
      event.stopImmediatePropagation();
      isUndoing = false;
      pressBack(event.timeStamp);
    } else if (isUndoing || (!isRouterStep && listeners.length > 0)) {
      event.stopImmediatePropagation();
      undo(); // also undoes a second step that arrives during the first undo
    } else if (event.state?.isFloor && routerEntry && routerEntry.index - 1 === entry?.index) {
      event.stopImmediatePropagation();
      // The user has stepped back to the entry from `addBaseEntry`. Nothing on the page handles the
      // back button, so the step continues to the entry before it.
      history.replaceState(event.state, '', routerEntry.url);
      go(-1);
    } else {
      routerEntry = entry;
    }
  };
  window.addEventListener('popstate', handlePopState, true);
}

/**
 * Drops late address changes. The router sets the address of a page shortly after opening it. If
 * the user steps back in between, the page below would get that address.
 */
function dropLateAddresses() {
  const replace = history.replaceState.bind(history);
  /** Returns the beginning of a page's id, which all pages share until a reload. */
  const startOf = (id: unknown) => String(id).split(':', 1)[0];
  history.replaceState = (state, title, address) => {
    const { id } = history.state ?? {};
    const isLate = state?.id !== id && startOf(state?.id) === startOf(id);
    if (!isLate) replace(state, title, address);
  };
}

/**
 * Adds a history entry before the page on which the app was loaded. Without the entry, the
 * browser's back button would unload the app instead of closing a layer on that page. If no layer
 * is open, the step continues from the added entry.
 */
function addBaseEntry() {
  const { navigation } = window;
  const index = navigation?.currentEntry?.index;
  if (index === undefined || navigation.entries()[index - 1]?.sameDocument) return;
  const id = history.state?.id; // the router's id of the page
  history.replaceState({ id, isFloor: true }, '');
  history.pushState({ id }, '');
}
