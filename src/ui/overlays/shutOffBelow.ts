import type { HostInstance } from 'react-native';
import { enterLayer, findPlace, isShut, leaveLayer, setShut } from './reach';

let openLayers: HostInstance[] = [];
let shutOff: HostInstance[] = [];
/** From where the open layers were entered, the newest last. */
let places: HostInstance[] = [];

/**
 * Keeps the Tab key and screen readers within a layer and what lies above it, until the call returned.
 * Whoever reads or presses keys is led into the layer, and back afterwards.
 */
export function shutOffBelow(layer: HostInstance): () => void {
  const place = findPlace(layer);
  places = [...(openLayers.length > 0 ? places : []), ...(place ? [place] : [])];
  openLayers = [...openLayers, layer];
  update();
  enterLayer(layer);
  return () => {
    openLayers = openLayers.filter((other) => other !== layer);
    update();
    leaveLayer(layer, places);
  };
}

function update() {
  const below = new Set(openLayers.flatMap(listBelow));
  const kept = shutOff.filter((element) => below.has(element));
  for (const element of shutOff) if (!below.has(element)) setShut(element, false);
  // The router marks pages itself; those are not ours to open again.
  const added = [...below].filter((element) => !kept.includes(element) && !isShut(element));
  for (const element of added) setShut(element, true);
  shutOff = [...kept, ...added];
}

/** What comes earlier in the tree lies lower. What holds the layer is never among it. */
function listBelow(layer: HostInstance): HostInstance[] {
  const below: HostInstance[] = [];
  // The outermost element holds nothing but the app.
  for (let part = layer; part.parentElement?.parentElement; part = asHost(part.parentElement)) {
    let lower = part.previousElementSibling;
    for (; lower; lower = lower.previousElementSibling) below.push(asHost(lower));
  }
  return below;
}

const asHost = (element: HostInstance['parentElement']) => element as HostInstance;
