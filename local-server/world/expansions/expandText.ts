import { CreationAiTextExpand } from '@/shared/creation/ai-expand';
import type { SkitDraft } from '@/shared/creation/types';
import { ART_STYLE_ALL, getArtStyleById } from '@/shared/generation/art-styles';
import type { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { renderStringTemplate, trimTextList } from '@/shared/util/text';
import { pickInTurn } from '../replies/pickInTurn';
import { EXPANSIONS } from './details';

/** The cast is optional, because a character's draft has none. */
type ContextDraft = Partial<Pick<SkitDraft, 'userFields'>> & {
  profile?: Partial<SkitDraft['profile']>;
};

export type ExpansionRequest = {
  scene: AiGenerateTextScene;
  source_text: string;
  context?: { draft?: ContextDraft; art_style?: string };
};

const MAX_LENGTH = 5000;

/** Adds missing details to the author's text. The wording varies with `turn`. */
export function expandText(
  { scene, source_text, context }: ExpansionRequest,
  turn: number,
): string {
  const { starts, details, separator } = EXPANSIONS[scene];
  const names = namesOf(context?.draft);
  const { lengthGuide, useArtStyle } = CreationAiTextExpand.getSceneDef(scene) ?? {};
  const limit = lengthGuide?.hardMax ?? MAX_LENGTH;

  let text =
    withoutStyleHints(source_text) || renderStringTemplate(pickInTurn(starts, turn), names);
  const add = (line: string) => {
    const closed = separator || /[\p{P}\s]$/u.test(text) ? text : `${text}。`;
    const longer = closed + separator + line;
    if (longer.length <= limit) text = longer;
  };
  for (const { pattern, lines } of details) {
    const isMentioned =
      pattern.test(text) || lines.some((line) => text.includes(renderStringTemplate(line, names)));
    if (!isMentioned) add(renderStringTemplate(pickInTurn(lines, turn), names));
  }
  const style = useArtStyle && getArtStyleById(context?.art_style ?? '')?.prompt_hint;
  if (style) add(style);
  return text;
}

/** Removes art style hints, because the style may have changed since the last expansion. */
function withoutStyleHints(text: string): string {
  return ART_STYLE_ALL.reduce(
    (rest, { prompt_hint }) => (prompt_hint ? rest.replace(prompt_hint, '') : rest),
    text,
  ).trim();
}

function namesOf(draft: ContextDraft | undefined): Record<string, string> {
  const cast = draft?.profile?.characters?.map(({ card }) => card.userFields.nickname);
  const [first = '店主', second = '来客'] = trimTextList(cast);
  const [name = 'TA'] = trimTextList([draft?.userFields?.nickname]);
  return { name, first, second };
}
