import type { HostInstance } from 'react-native';

let openLayers: Element[] = [];
let shutOff: Element[] = [];

/** Keeps the Tab key and screen readers within a layer and what lies above it, until the call returned. */
export function shutOffBelow(instance: HostInstance): () => void {
  const layer = instance as unknown as Element;
  openLayers = [...openLayers, layer];
  update();
  return () => {
    openLayers = openLayers.filter((other) => other !== layer);
    update();
  };
}

function update() {
  for (const element of shutOff) element.removeAttribute('inert');
  // The router marks pages itself; those are not ours to open again.
  shutOff = [...new Set(openLayers.flatMap(listBelow))].filter(
    (element) => !element.hasAttribute('inert'),
  );
  for (const element of shutOff) element.setAttribute('inert', '');
}

/** What comes earlier in the document lies lower. */
function listBelow(layer: Element): Element[] {
  const below: Element[] = [];
  for (
    let part: Element | null = layer;
    part && part !== document.body;
    part = part.parentElement
  ) {
    let lower = part.previousElementSibling;
    for (; lower; lower = lower.previousElementSibling) below.push(lower);
  }
  return below;
}
