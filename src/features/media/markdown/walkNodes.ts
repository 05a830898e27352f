import type { Nodes } from 'mdast';

/** A node and all within it, as they are read. Not by recursion: a text may nest them without end. */
export function* walkNodes(node: Nodes): Generator<Nodes> {
  const rest = [node];
  for (let next = rest.pop(); next; next = rest.pop()) {
    yield next;
    if ('children' in next) rest.push(...[...next.children].reverse());
  }
}
