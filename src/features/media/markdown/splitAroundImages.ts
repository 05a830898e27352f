import type { Image, PhrasingContent } from 'mdast';

type InlineRun =
  | { words: PhrasingContent[] }
  /** `href` is the target of the link around the image. */
  | { image: Image; href?: string };

/** Splits the content of a paragraph or heading at its images, which are drawn separately. */
export function splitAroundImages(nodes: readonly PhrasingContent[]): InlineRun[] {
  const runs = splitRuns(nodes);
  return runs
    .map((run, index) => {
      if ('image' in run) return run;
      const { words } = run;
      const trimmed = index > 0 ? trimEdge(words, 'start') : words;
      return { words: index < runs.length - 1 ? trimEdge(trimmed, 'end') : trimmed };
    })
    .filter((run) => 'image' in run || run.words.length > 0);
}

function splitRuns(nodes: readonly PhrasingContent[]): InlineRun[] {
  const runs: InlineRun[] = [];
  for (const run of nodes.flatMap(splitNode)) {
    const last = runs.at(-1);
    if (last && 'words' in last && 'words' in run) last.words.push(...run.words);
    else runs.push(run);
  }
  return runs;
}

function splitNode(node: PhrasingContent): InlineRun[] {
  if (node.type === 'image') return [{ image: node }];
  if (!('children' in node)) return [{ words: [node] }];
  return splitRuns(node.children).map((run) => {
    if ('words' in run) return { words: [{ ...node, children: run.words } as PhrasingContent] };
    return node.type === 'link' ? { ...run, href: node.url } : run;
  });
}

/** Trims the text beside an image, where a line break would show as an empty line. */
function trimEdge(words: PhrasingContent[], edge: 'start' | 'end'): PhrasingContent[] {
  const isStart = edge === 'start';
  const node = isStart ? words[0] : words.at(-1);
  if (node?.type !== 'text' && node?.type !== 'break') return words;
  const others = isStart ? words.slice(1) : words.slice(0, -1);
  const text = node.type === 'text' ? node.value : '';
  const value = isStart ? text.trimStart() : text.trimEnd();
  if (!value) return trimEdge(others, edge);
  const rest: PhrasingContent = { type: 'text', value };
  return isStart ? [rest, ...others] : [...others, rest];
}
