import { useShallow } from 'zustand/react/shallow';
import type { SkitInputType } from '@/shared/chat/message-content';
import type { ContentScale } from '@/shared/chat/sessions';
import type { SkitOutputLength, UserHabitTypewriterSpeed } from '@/shared/generation/habit';
import { UserHabit } from './UserHabit';
import { useUserHabitStore } from './useUserHabitStore';

const SETTERS = {
  setTypewriterSpeed: (typewriter_speed: UserHabitTypewriterSpeed) =>
    UserHabit.patch({ typewriter_speed }),
  setSpeechAutoplayEnabled: (speech_autoplay_enabled: boolean) =>
    UserHabit.patch({ speech_autoplay_enabled }),
  setAutoExpandInspiration: (auto_expand_inspiration: boolean) =>
    UserHabit.patch({ auto_expand_inspiration }),
  setComposerMode: (composer_mode: SkitInputType) => UserHabit.patch({ composer_mode }),
  setOutputLength: (output_length: SkitOutputLength) => UserHabit.patch({ output_length }),
  setContentScale: (content_scale: ContentScale) => UserHabit.patch({ content_scale }),
  setCreationArtStyleId: (creation_art_style_id: string) =>
    UserHabit.patch({ creation_art_style_id }),
};

export function useUserHabit() {
  const fields = useUserHabitStore(
    useShallow(({ habit }) => ({
      typewriterSpeed: habit.typewriter_speed,
      speechAutoplayEnabled: habit.speech_autoplay_enabled,
      autoExpandInspiration: habit.auto_expand_inspiration,
      composerMode: habit.composer_mode,
      outputLength: habit.output_length,
      contentScale: habit.content_scale,
      artStyleId: habit.art_style_id,
      promptFrameworkIds: habit.prompt_framework_ids,
      creationArtStyleId: habit.creation_art_style_id,
      generateMediaImage: habit.generate_media.image,
      generateMediaVideo: habit.generate_media.video,
    })),
  );
  return { ...fields, ...SETTERS };
}
