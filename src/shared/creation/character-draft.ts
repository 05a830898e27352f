import { ChatMessageType } from '@/shared/chat/message-content';
import {
  DEFAULT_CHARACTER_RELATIONSHIP_STAGE,
  DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS,
} from '@/shared/chat/relationship';
import { AgentAccessPermit, AgentMode, DEFAULT_CONTENT_SCALE } from '@/shared/chat/sessions';
import { truncateText } from '@/shared/util/text';
import { deepFreeze } from './deep-freeze';
import { fillEmpty, PROLOGUE_MODEL } from './fill-empty';
import { renameSpeaker } from './rename-speaker';
import {
  CHARACTER_LIMITS,
  type CharacterDraft,
  type CharacterGenerateResult,
  UserGender,
} from './types';

export const CHARACTER_DRAFT_DEFAULT: CharacterDraft = deepFreeze<CharacterDraft>({
  mode: AgentMode.Character,
  userFields: {
    nickname: '',
    gender: UserGender.Unknown,
    introduction: '',
    avatar_url: '',
    portrait_url: '',
    intro_images: [],
  },
  relationship: {
    stage: DEFAULT_CHARACTER_RELATIONSHIP_STAGE,
    description: '',
    thresholds: { ...DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS },
    userImpression: '',
  },
  profile: {
    年龄: '',
    外貌特征: '',
    性格描述: '',
    表达风格: '',
    其他: '',
    近期目标: {},
    已完成目标: [],
    当前生活线: '',
    write_style: { content_scale: DEFAULT_CONTENT_SCALE },
  },
  content_tag_ids: [],
  access_permit: AgentAccessPermit.Private,
  prologue: { type: ChatMessageType.UserOrAgentMessage, contents: [] },
  follow_prologue: true,
  minichat_prologue: { type: ChatMessageType.UserOrAgentMessage, contents: [] },
});

export class CharacterDraftHelper {
  static applyGenerateResult(
    draft: CharacterDraft,
    { userFields, relationship, profile, prologue }: CharacterGenerateResult,
  ): CharacterDraft {
    const cutSection = (text?: string) =>
      truncateText(text, CHARACTER_LIMITS.PROFILE_SECTION_MAX_LEN);
    const nickname = truncateText(userFields.nickname, CHARACTER_LIMITS.NICKNAME_MAX_LEN);
    const renamedDraft = { ...draft, ...renameSpeaker(draft, nickname) };
    return {
      ...renamedDraft,
      mode: AgentMode.Character,
      userFields: {
        ...draft.userFields,
        nickname,
        gender: userFields.gender,
        introduction: truncateText(userFields.introduction, CHARACTER_LIMITS.INTRODUCTION_MAX_LEN),
      },
      relationship: {
        ...draft.relationship,
        stage: truncateText(relationship.stage, CHARACTER_LIMITS.RELATIONSHIP_STAGE_MAX_LEN),
        description: truncateText(
          relationship.description,
          CHARACTER_LIMITS.RELATIONSHIP_DESC_MAX_LEN,
        ),
        thresholds: { ...(relationship.thresholds ?? draft.relationship.thresholds) },
      },
      profile: {
        ...draft.profile,
        年龄: truncateText(profile.年龄, CHARACTER_LIMITS.AGE_MAX_LEN),
        性格描述: cutSection(profile.性格描述),
        表达风格: cutSection(profile.表达风格),
        外貌特征: cutSection(profile.外貌特征),
        其他: cutSection(profile.其他),
      },
      prologue: prologue ? fillEmpty(prologue, PROLOGUE_MODEL) : renamedDraft.prologue,
    };
  }
}
