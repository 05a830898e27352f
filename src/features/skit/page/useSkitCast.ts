import { useMemo, useState } from 'react';
import type { SkitSpeakerContext } from '@/features/conversation/story-skin/resolveSkitSpeaker';
import type { CastSnapshot } from '@/features/creation-kit/cast-snapshot/AgentCastSnapshotView';
import type { ChatSessionPeer } from '@/shared/chat/session-info';

/** Returns the avatars and cast cards by speaker name, and the card that the player has opened. */
export function useSkitCast({
  nickname,
  avatar_url,
  skit_manifest: manifest,
  player_character_name: playerCharacterName,
}: ChatSessionPeer) {
  const [openedCast, setOpenedCast] = useState<CastSnapshot | null>(null);
  const avatars = manifest?.speaker_avatars;
  const casts = manifest?.speaker_casts;
  const speakerContext = useMemo<SkitSpeakerContext>(
    () => ({
      avatarByNickname: new Map(
        // Includes the counterpart, because it is the speaker in a character's solo story.
        Object.entries({ ...(nickname && avatar_url && { [nickname]: avatar_url }), ...avatars }),
      ),
      castByNickname: new Map(Object.entries(casts ?? {})),
      onSpeakerCastPress: ({ card, role, type }) =>
        setOpenedCast({ card, role, characterType: type }),
      playerCharacterName,
    }),
    [nickname, avatar_url, avatars, casts, playerCharacterName],
  );
  return { speakerContext, openedCast, closeCast: () => setOpenedCast(null) };
}
