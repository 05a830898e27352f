import { useMemo, useState } from 'react';
import type { SkitSpeakerContext } from '@/features/conversation/story-skin/resolveSkitSpeaker';
import type { CastSnapshot } from '@/features/creation-kit/cast-snapshot/AgentCastSnapshotView';
import type { ChatSessionPeer } from '@/shared/chat/session-info';
import { trimText } from '@/shared/util/text';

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
      avatarByNickname: mapByTrimmedName({
        // Includes the counterpart, because it is the speaker in a character's solo story.
        ...(nickname && avatar_url && { [nickname]: avatar_url }),
        ...avatars,
      }),
      castByNickname: mapByTrimmedName(casts ?? {}),
      onSpeakerCastPress: ({ card, role, type }) =>
        setOpenedCast({ card, role, characterType: type }),
      playerCharacterName,
    }),
    [nickname, avatar_url, avatars, casts, playerCharacterName],
  );
  return { speakerContext, openedCast, closeCast: () => setOpenedCast(null) };
}

/** `resolveSkitSpeaker` looks for trimmed names, but a character's name may end with a space. */
function mapByTrimmedName<T>(valueByName: Record<string, T>): Map<string, T> {
  return new Map(Object.entries(valueByName).map(([name, value]) => [trimText(name), value]));
}
