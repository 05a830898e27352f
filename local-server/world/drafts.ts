import { ChatMessageType } from '@/shared/chat/message-content';
import { ContactRelationship } from '@/shared/chat/relationship';
import { AgentAccessPermit, SkitCharacterType } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import {
  createSkitCharacterCard,
  extractSkitCharacterCardFromDraft,
} from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { CharacterDraft, SkitCastSlot, SkitDraft } from '@/shared/creation/types';
import type { CharacterScript } from './characters/types';
import { writeScene } from './scene';
import type { CastScript, StoryPerson, StoryScript } from './stories/types';
import { tagIdOf } from './tags';

export function draftCharacter(script: CharacterScript): CharacterDraft {
  const cover = `works/${script.key}.webp`;
  return {
    ...CHARACTER_DRAFT_DEFAULT,
    userFields: {
      nickname: script.name,
      gender: script.gender,
      introduction: script.introduction,
      avatar_url: `avatars/${script.key}.webp`,
      portrait_url: cover,
      intro_images: [cover],
    },
    relationship: {
      ...CHARACTER_DRAFT_DEFAULT.relationship,
      stage: script.stages[0] ?? '',
      thresholds: ContactRelationship.buildThresholdsFromStageOrder(script.stages),
    },
    profile: {
      ...CHARACTER_DRAFT_DEFAULT.profile,
      年龄: script.age,
      外貌特征: script.looks,
      性格描述: script.nature,
      表达风格: script.manner,
    },
    content_tag_ids: script.tags.map(tagIdOf),
    access_permit: AgentAccessPermit.Public,
    prologue: {
      type: ChatMessageType.UserOrAgentMessage,
      contents: writeScene(script.opening, [script.name]),
    },
  };
}

type PublishedCharacter = { userId: string; draft: CharacterDraft };

/** Builds a story's draft. `findCharacter` returns the published character with the given key. */
export function draftStory(
  script: StoryScript,
  findCharacter: (key: string) => PublishedCharacter,
): SkitDraft {
  const empty = SkitDraftHelper.createEmptyDraft();
  const characters = script.cast.map((member) => draftCastSlot(member, findCharacter));
  const names = characters.map(({ card }) => card.userFields.nickname);
  return {
    ...empty,
    userFields: {
      ...empty.userFields,
      nickname: script.title,
      introduction: script.synopsis,
      intro_images: [`works/${script.key}.webp`],
      avatar_url: `works/${script.key}.webp`,
    },
    access_permit: AgentAccessPermit.Public,
    content_tag_ids: script.tags.map(tagIdOf),
    creator_note: script.note,
    prologue: {
      ...empty.prologue,
      contents: writeScene(script.opening, names),
      ...splitChoices(script.choices),
    },
    profile: {
      ...empty.profile,
      characters,
      bible: script.bible,
      plot_chapters: script.chapters.map(({ title, content, success }, index) => ({
        id: `${script.key}-${index + 1}`,
        title,
        content,
        success_condition: success,
      })),
    },
  };
}

/** Choices in quotation marks are spoken, all others are actions. */
function splitChoices(choices: readonly string[]) {
  const isSaid = (choice: string) => choice.startsWith('“');
  return {
    dialogue_choices: choices.filter(isSaid).map((choice) => choice.replace(/^“|”$/g, '')),
    direction_choices: choices.filter((choice) => !isSaid(choice)),
  };
}

function draftCastSlot(
  { role, who, isPlayer }: CastScript,
  findCharacter: (key: string) => PublishedCharacter,
): SkitCastSlot {
  const type = isPlayer ? SkitCharacterType.Player : SkitCharacterType.Npc;
  if (typeof who !== 'string') return { id: who.key, type, role, card: draftPersonCard(who) };
  const { userId, draft } = findCharacter(who);
  const card = extractSkitCharacterCardFromDraft(draft);
  return { id: who, type, role, card, agent_user_id: userId, is_owned_blueprint: false };
}

function draftPersonCard(person: StoryPerson) {
  return createSkitCharacterCard({
    nickname: person.name,
    introduction: person.introduction,
    gender: person.gender,
    portrait_url: `cast/${person.key}.webp`,
    avatar_url: `avatars/${person.key}.webp`,
    profile: {
      年龄: person.age,
      性格描述: person.nature,
      表达风格: person.manner,
      外貌特征: person.looks,
    },
  });
}
