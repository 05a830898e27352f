import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import { trimText, truncateText } from '@/shared/util/text';
import { extractSkitCharacterCardFromDraft } from './skit/cards';
import { SkitDraftHelper } from './skit/skit-draft';
import {
  type AgentPrologue,
  type CharacterDraft,
  type CreationDraft,
  SKIT_TITLE_MAX_LEN,
  type SkitDraft,
} from './types';

type MaybePrologue = AgentPrologue | null | undefined;

type AgentPrologues = Pick<CreationDraft, 'mode' | 'prologue'> &
  Pick<Partial<CharacterDraft>, 'follow_prologue' | 'minichat_prologue'>;

const SPEAKERLESS_TYPES: readonly ContentItemType[] = [
  ContentItemType.Narrator,
  ContentItemType.UserCommand,
];

/** Builds a story in which the user plays with a single character. */
export function buildDefaultSoloSkitDraft({
  characterDraft,
  characterUserId,
}: {
  characterDraft: CharacterDraft;
  characterUserId: string | number;
}): SkitDraft {
  const { userFields, prologue } = characterDraft;
  if (!userFields) throw new Error('默认单人剧需要角色资料');
  if (!userFields.nickname) throw new Error('默认单人剧需要角色昵称');
  const empty = SkitDraftHelper.createEmptyDraft();
  const draft: SkitDraft = {
    ...empty,
    access_permit: characterDraft.access_permit ?? empty.access_permit,
    content_tag_ids: [...(characterDraft.content_tag_ids ?? [])],
    userFields: {
      ...empty.userFields,
      nickname: truncateText(userFields.nickname, SKIT_TITLE_MAX_LEN),
      introduction: userFields.introduction,
      intro_images: userFields.intro_images,
      portrait_url: userFields.portrait_url,
      avatar_url: userFields.avatar_url,
    },
    prologue:
      prologue && hasAgentPrologueContents(prologue)
        ? withPrologueDefaultSpeaker(prologue, userFields.nickname)
        : empty.prologue,
  };
  return SkitDraftHelper.addCharacterFromAgent(draft, {
    agent_user_id: characterUserId,
    card: extractSkitCharacterCardFromDraft(characterDraft),
    is_owned_blueprint: true,
  });
}

export function hasAgentPrologueContents(prologue: MaybePrologue): boolean {
  return Boolean(prologue?.contents.length);
}

export function agentPrologueUsesVoice(prologue: MaybePrologue): boolean {
  return Boolean(prologue?.contents.some((item) => item.type === ContentItemType.Audio));
}

/** Returns the text of the first voice item, or of all text items if there is no voice item. */
export function getAgentPrologueText(prologue: MaybePrologue): string {
  const contents = prologue?.contents ?? [];
  const voiceItem = contents.find((item) => item.type === ContentItemType.Audio);
  if (voiceItem) return trimText(voiceItem.value);
  return contents
    .filter((item) => item.type === ContentItemType.Text)
    .map((item) => trimText(item.value))
    .filter(Boolean)
    .join('\n');
}

/** Sets the speaker of all items that need one but have none. */
export function withDefaultDialogueSpeaker(
  contents: ContentItem[],
  speakerName: string | null | undefined,
): ContentItem[] {
  const character = trimText(speakerName);
  const lacksSpeaker = (item: ContentItem) =>
    !SPEAKERLESS_TYPES.includes(item.type) && !trimText(item.character);
  if (!character || !contents.some(lacksSpeaker)) return contents;
  return contents.map((item) => (lacksSpeaker(item) ? { ...item, character } : item));
}

export function withPrologueDefaultSpeaker<T extends MaybePrologue>(
  prologue: T,
  speakerName: string | null | undefined,
): T {
  if (!prologue) return prologue;
  const contents = withDefaultDialogueSpeaker(prologue.contents, speakerName);
  return contents === prologue.contents ? prologue : { ...prologue, contents };
}

export function resolveMinichatPrologue(agent: AgentPrologues): MaybePrologue {
  if (agent.mode === AgentMode.Skit) return undefined;
  return agent.follow_prologue === false ? agent.minichat_prologue : agent.prologue;
}

export function resolvePrologueForSessionMode(
  agent: AgentPrologues,
  sessionMode: ChatSessionMode,
): MaybePrologue {
  return sessionMode === ChatSessionMode.Minichat ? resolveMinichatPrologue(agent) : agent.prologue;
}
