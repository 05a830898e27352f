import type { HostInstance } from 'react-native';
import {
  enterLayer,
  findFocusOrigin,
  leaveLayer,
  setContentDisabled,
  shouldSkip,
} from './layerFocus';

let openLayers: HostInstance[] = [];
let disabledViews: HostInstance[] = [];
/** The elements to which the focus can return when a layer closes, the latest last. */
let focusOrigins: HostInstance[] = [];

/**
 * Limits the Tab key and screen readers to a layer and everything above it, until the returned
 * function is called. Moves the focus into the layer, and back afterwards.
 */
export function disableContentBelow(layer: HostInstance): () => void {
  const origin = findFocusOrigin(layer);
  focusOrigins = [...(openLayers.length > 0 ? focusOrigins : []), ...(origin ? [origin] : [])];
  openLayers = [...openLayers, layer];
  updateDisabledViews();
  enterLayer(layer);
  return () => {
    openLayers = openLayers.filter((other) => other !== layer);
    updateDisabledViews();
    leaveLayer(layer, focusOrigins);
  };
}

/**
 * Moves the focus to a view when the open layers close. Until then, a browser can't focus a view
 * below them.
 */
export function returnFocusTo(view: HostInstance): void {
  if (openLayers.length > 0) focusOrigins = [...focusOrigins, view];
}

function updateDisabledViews() {
  const below = new Set(openLayers.flatMap(listBelow));
  const kept = disabledViews.filter((element) => below.has(element));
  for (const element of disabledViews) if (!below.has(element)) setContentDisabled(element, false);
  // In a browser, skips pages that the router itself has disabled. Otherwise, closing the layer
  // would enable them.
  const added = [...below].filter((element) => !kept.includes(element) && !shouldSkip(element));
  for (const element of added) setContentDisabled(element, true);
  disabledViews = [...kept, ...added];
}

/**
 * Returns the elements that are drawn below a layer: its previous siblings and those of its
 * ancestors.
 */
function listBelow(layer: HostInstance): HostInstance[] {
  const below: HostInstance[] = [];
  // Stops at the children of the outermost element. In a browser, these are the head and the body.
  for (let part = layer; part.parentElement?.parentElement; part = asHost(part.parentElement)) {
    let lower = part.previousElementSibling;
    for (; lower; lower = lower.previousElementSibling) below.push(asHost(lower));
  }
  return below;
}

const asHost = (element: HostInstance['parentElement']) => element as HostInstance;
