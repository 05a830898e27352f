import type { Nodes } from 'mdast';

/**
 * Yields a node and its descendants in reading order. Not recursive, so that deep nesting can't
 * overflow the call stack.
 */
export function* walkNodes(node: Nodes): Generator<Nodes> {
  const rest = [node];
  for (let next = rest.pop(); next; next = rest.pop()) {
    yield next;
    if ('children' in next) rest.push(...[...next.children].reverse());
  }
}
