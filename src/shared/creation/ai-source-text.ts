import { MediaSceneType } from '@/shared/chat/sessions';
import { trimText, trimTextList } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';
import { genderLabel } from './markdown';
import {
  type CharacterDraftUserFields,
  type CharacterProfile,
  type CreationDraft,
  UserGender,
} from './types';

export const AiCreationDefaultSourceKind = {
  CharacterPortrait: 'character_portrait',
  SkitBackground: 'skit_background',
} as const;
export type AiCreationDefaultSourceKind = ValueOf<typeof AiCreationDefaultSourceKind>;

type SourceUserFields = Partial<
  Pick<CharacterDraftUserFields, 'nickname' | 'introduction' | 'gender'>
>;

/** The draft fields that form the default description of a generated image. */
export type CreationAiSourceDraft = {
  userFields: SourceUserFields;
  profile?: Pick<CharacterProfile, '外貌特征' | '年龄'>;
};

export class CreationAiSourceText {
  static kindForScene(scene: MediaSceneType): AiCreationDefaultSourceKind | undefined {
    if (scene === MediaSceneType.Standing) return AiCreationDefaultSourceKind.CharacterPortrait;
    if (scene === MediaSceneType.Background) return AiCreationDefaultSourceKind.SkitBackground;
    return undefined;
  }

  static fromDraft({
    userFields,
    profile,
  }: {
    userFields: SourceUserFields;
    profile?: CreationDraft['profile'];
  }): CreationAiSourceDraft {
    const { nickname, introduction, gender } = userFields;
    const source: CreationAiSourceDraft = { userFields: { nickname, introduction, gender } };
    if (profile && '外貌特征' in profile) {
      source.profile = { 外貌特征: profile.外貌特征, 年龄: profile.年龄 };
    }
    return source;
  }

  static defaultText({
    kind,
    draft,
  }: {
    kind: AiCreationDefaultSourceKind | undefined;
    draft: CreationAiSourceDraft;
  }): string {
    const { introduction } = draft.userFields;
    if (kind === AiCreationDefaultSourceKind.SkitBackground) return trimText(introduction);
    if (kind !== AiCreationDefaultSourceKind.CharacterPortrait) return '';
    return CreationAiSourceText.joinParagraphs([
      CreationAiSourceText.formatPortraitMeta(draft),
      introduction,
      draft.profile?.外貌特征,
    ]);
  }

  static formatPortraitMeta({ userFields, profile }: CreationAiSourceDraft): string {
    const { nickname, gender } = userFields;
    const isGenderKnown = gender === UserGender.Male || gender === UserGender.Female;
    return [
      { label: '角色名', value: trimText(nickname) },
      { label: '性别', value: isGenderKnown ? genderLabel(gender) : '' },
      { label: '年龄', value: trimText(profile?.年龄) },
    ]
      .filter(({ value }) => value)
      .map(({ label, value }) => `${label}：${value}`)
      .join('\n');
  }

  static joinParagraphs(texts: readonly (string | null | undefined)[]): string {
    return trimTextList(texts).join('\n\n');
  }

  static effectiveText({
    userInput,
    defaultText,
  }: {
    userInput?: string | null;
    defaultText?: string | null;
  }): string {
    return trimText(userInput) || trimText(defaultText);
  }
}
