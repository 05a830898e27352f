import { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { prettyJson } from '@/shared/util/json';
import { presentFields } from '@/shared/util/present-fields';
import type { ValueOf } from '@/shared/util/types';
import {
  type AgentPrologue,
  CHARACTER_LIMITS,
  type CharacterDraftRelationship,
  type CreationDraft,
} from './types';

/** The parts of the draft that a scene's prompt receives. */
export const CreationAiTextExpandDraftJsonMode = {
  None: 'none',
  Full: 'full',
  Skit: 'skit',
  SkitOutputSettings: 'skit_output_settings',
} as const;
export type CreationAiTextExpandDraftJsonMode = ValueOf<typeof CreationAiTextExpandDraftJsonMode>;

export const CreationAiTextExpandModelConfigKey = { TextGeneration: 'textGeneration' } as const;
export type CreationAiTextExpandModelConfigKey = ValueOf<typeof CreationAiTextExpandModelConfigKey>;

export type CreationAiTextExpandSceneDef = {
  scene: AiGenerateTextScene;
  /** The text of the energy log entry for an expansion. */
  energyLog: string;
  /** True if the request includes the draft as context. */
  requiresDraft: boolean;
  /** Replaces the source text in the prompt if the author has written nothing. */
  emptySourceHint: string;
  promptFile: string;
  modelConfigKey: CreationAiTextExpandModelConfigKey;
  useArtStyle?: boolean;
  draftJsonMode?: CreationAiTextExpandDraftJsonMode;
  lengthGuide?: { targetMin: number; targetMax: number; hardMax: number };
  sectionTitle?: string;
  sectionGuidance?: string;
};

type SceneRow = Omit<CreationAiTextExpandSceneDef, 'modelConfigKey'>;

const FIELD_SCENES: SceneRow[] = [
  {
    scene: AiGenerateTextScene.PortraitDesc,
    energyLog: 'AI 扩写立绘描述',
    requiresDraft: false,
    emptySourceHint: '（用户未填写，请按画风生成）',
    promptFile: 'portrait-desc.ai.md',
    useArtStyle: true,
  },
  {
    scene: AiGenerateTextScene.BackgroundDesc,
    energyLog: 'AI 扩写背景描述',
    requiresDraft: false,
    emptySourceHint: '（用户未填写，请按画风生成通用场景；可含人物）',
    promptFile: 'background-desc.ai.md',
    useArtStyle: true,
  },
  {
    scene: AiGenerateTextScene.CharacterIdea,
    energyLog: 'AI 扩写角色想法',
    requiresDraft: false,
    emptySourceHint: '（用户未填写，请给出一条可继续细化的角色灵感）',
    promptFile: 'character-idea.ai.md',
  },
  {
    scene: AiGenerateTextScene.SkitIdea,
    energyLog: 'AI 扩写剧本想法',
    requiresDraft: false,
    emptySourceHint: '（用户未填写，请给出一条可玩的剧本灵感）',
    promptFile: 'skit-idea.ai.md',
  },
  {
    scene: AiGenerateTextScene.SkitBible,
    energyLog: 'AI 扩写剧本设定',
    requiresDraft: false,
    emptySourceHint: '（用户尚未填写剧本设定）',
    promptFile: 'skit-bible.ai.md',
  },
  {
    scene: AiGenerateTextScene.SkitIntroduction,
    energyLog: 'AI 扩写剧本简介',
    requiresDraft: true,
    emptySourceHint: '（用户尚未填写剧本简介）',
    promptFile: 'skit-introduction.ai.md',
    draftJsonMode: CreationAiTextExpandDraftJsonMode.Skit,
  },
  {
    scene: AiGenerateTextScene.SkitCreatorNote,
    energyLog: 'AI 扩写创作寄语',
    requiresDraft: true,
    emptySourceHint: '（用户尚未填写创作寄语）',
    promptFile: 'skit-creator-note.ai.md',
    draftJsonMode: CreationAiTextExpandDraftJsonMode.Skit,
  },
  {
    scene: AiGenerateTextScene.SkitOutputSettings,
    energyLog: 'AI 扩写输出设定',
    requiresDraft: true,
    emptySourceHint: '（用户尚未填写输出设定）',
    promptFile: 'skit-output-settings.ai.md',
    draftJsonMode: CreationAiTextExpandDraftJsonMode.SkitOutputSettings,
  },
  {
    scene: AiGenerateTextScene.SkitSampleDialogue,
    energyLog: 'AI 扩写样例对话',
    requiresDraft: true,
    emptySourceHint: '（用户尚未填写样例对话/文风）',
    promptFile: 'skit-sample-dialogue.ai.md',
    draftJsonMode: CreationAiTextExpandDraftJsonMode.Skit,
  },
];

const PROFILE_SECTION_SCENES = [
  {
    scene: AiGenerateTextScene.CharacterPersonality,
    energyLog: 'AI 扩写性格描述',
    sectionTitle: '性格描述',
    sectionGuidance:
      '写给扮演模型看的行为设定：核心气质、对熟人/生人差异、情绪触发与反应；短句要点，忌标签堆砌与小说旁白。',
  },
  {
    scene: AiGenerateTextScene.CharacterExpression,
    energyLog: 'AI 扩写表达风格',
    sectionTitle: '表达风格',
    sectionGuidance:
      '写成聊天操作手册：句长、口语程度、标点/语气词、口头禅（少量示例即可）、表情包频率、冷场怎么回；每条可直接约束本轮输出，禁文采描写。',
  },
  {
    scene: AiGenerateTextScene.CharacterAppearance,
    energyLog: 'AI 扩写外貌特征',
    sectionTitle: '外貌特征',
    sectionGuidance:
      '可核对特征清单：身高体型、脸型眉眼、发型发色、常服色与款式、标志配饰；一句一项，禁「曼妙/绝美」等氛围词。',
  },
  {
    scene: AiGenerateTextScene.CharacterOther,
    energyLog: 'AI 扩写其他设定',
    sectionTitle: '其他',
    sectionGuidance:
      '可选用 ## 标题补兴趣、社会关系、行为节奏（回消息快慢、吃醋/回避怎么表现）；写可触发的行为规则，忌散文铺陈。',
  },
].map(
  (section): SceneRow => ({
    ...section,
    requiresDraft: true,
    emptySourceHint: `（用户尚未填写「${section.sectionTitle}」）`,
    promptFile: 'character-profile-section.ai.md',
    draftJsonMode: CreationAiTextExpandDraftJsonMode.Full,
    lengthGuide: {
      targetMin: CHARACTER_LIMITS.PROFILE_SECTION_EXPAND_TARGET_MIN,
      targetMax: CHARACTER_LIMITS.PROFILE_SECTION_EXPAND_TARGET_MAX,
      hardMax: CHARACTER_LIMITS.PROFILE_SECTION_MAX_LEN,
    },
  }),
);

export const CREATION_AI_TEXT_EXPAND_SCENE_DEFS: readonly CreationAiTextExpandSceneDef[] = [
  ...FIELD_SCENES,
  ...PROFILE_SECTION_SCENES,
].map((row) => ({
  ...row,
  modelConfigKey: CreationAiTextExpandModelConfigKey.TextGeneration,
}));

/**
 * The parts of a draft that an expansion request includes. Some exist only in one kind of draft.
 */
type ExpandDraft = {
  userFields?: CreationDraft['userFields'];
  relationship?: CharacterDraftRelationship;
  profile?: CreationDraft['profile'];
  prologue?: AgentPrologue;
  creator_note?: string;
};

export type CreationAiTextExpandContext = { draft: ExpandDraft };

let defsByScene: Map<string, CreationAiTextExpandSceneDef> | undefined;
let scenesBySectionTitle: Map<string | undefined, AiGenerateTextScene> | undefined;

export class CreationAiTextExpand {
  static getSceneDef(scene: string): CreationAiTextExpandSceneDef | undefined {
    defsByScene ??= new Map(CREATION_AI_TEXT_EXPAND_SCENE_DEFS.map((def) => [def.scene, def]));
    return defsByScene.get(scene);
  }

  static sceneForCharacterProfileSection(sectionTitle: string): AiGenerateTextScene | undefined {
    scenesBySectionTitle ??= new Map(
      CREATION_AI_TEXT_EXPAND_SCENE_DEFS.map((def) => [def.sectionTitle, def.scene]),
    );
    return scenesBySectionTitle.get(sectionTitle);
  }

  static buildDraftContext(draft: ExpandDraft): CreationAiTextExpandContext {
    const { userFields, relationship, profile, prologue, creator_note } = draft;
    return {
      draft: presentFields({ userFields, relationship, profile, prologue, creator_note }),
    };
  }

  static buildDraftJson({
    draft: { userFields, relationship, profile, prologue },
    mode,
  }: {
    draft: ExpandDraft;
    mode: CreationAiTextExpandDraftJsonMode;
  }): string {
    switch (mode) {
      case CreationAiTextExpandDraftJsonMode.None:
        return '';
      case CreationAiTextExpandDraftJsonMode.Full:
        return prettyJson({ userFields, relationship, profile, prologue }) ?? '';
      case CreationAiTextExpandDraftJsonMode.Skit:
        return prettyJson({ userFields, profile, prologue }) ?? '';
      default: {
        const { idea, characters, bible } = profile ?? {};
        return prettyJson({ userFields, profile: { idea, characters, bible } }) ?? '';
      }
    }
  }
}
