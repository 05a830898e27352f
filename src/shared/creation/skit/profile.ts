import { ChatMessageType } from '@/shared/chat/message-content';
import {
  AgentAccessPermit,
  AgentMode,
  DEFAULT_CONTENT_SCALE,
  SkitPov,
  VoiceFallback,
} from '@/shared/chat/sessions';
import { generateShortId } from '@/shared/ids';
import type { PlotChapter, SkitDraft, SkitProfile } from '../types';

export function createEmptyPlotChapter(position: number): PlotChapter {
  return { id: generateShortId(), title: `章节${position}`, content: '', success_condition: '' };
}

export function createEmptyProfile(): SkitProfile {
  return {
    voice_fallback: VoiceFallback.Narrator,
    write_style: { content_scale: DEFAULT_CONTENT_SCALE, pov: SkitPov.Second },
    idea: { text: '' },
    characters: [],
    bible: '',
    plot_chapters: [createEmptyPlotChapter(1)],
  };
}

export function createEmptyDraft(): SkitDraft {
  return {
    mode: AgentMode.Skit,
    userFields: {
      nickname: '',
      introduction: '',
      intro_images: [],
      intro_videos: null,
      chat_backgrounds: [],
    },
    access_permit: AgentAccessPermit.Private,
    content_tag_ids: [],
    voice: null,
    prologue: { type: ChatMessageType.UserOrAgentMessage, contents: [] },
    bgm_id: null,
    bgm_name: null,
    creator_note: '',
    profile: createEmptyProfile(),
  };
}

/** Stored drafts may lack the chapter list, which then counts as empty. */
export function getProfile(draft: SkitDraft): SkitProfile {
  const { profile } = draft;
  return Array.isArray(profile.plot_chapters) ? profile : { ...profile, plot_chapters: [] };
}

export function withProfile(draft: SkitDraft, profile: SkitProfile): SkitDraft {
  return { ...draft, profile };
}

export function patchProfile(draft: SkitDraft, patch: Partial<SkitProfile>): SkitDraft {
  return withProfile(draft, { ...getProfile(draft), ...patch });
}
