import { AgentMode } from '@/shared/chat/sessions';
import { PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import { resolveCreationReviewHint, WORK_OVERVIEW_FORK_CUSTOM_HINT } from '@/shared/creation/hints';
import { isPlayerSlot } from '@/shared/creation/skit/cast';
import { UserGender } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { toTrimmedStringOrUndefined } from '@/shared/util/values';
import type { WorkOverview, WorkOverviewCharacter } from '@/shared/works/records';
import { HintBannerType } from '@/ui/chrome/HintBanner';

export function resolveHeroImage({ avatar_url, intro_images }: WorkOverview): string | undefined {
  return trimText(avatar_url) || intro_images?.[0];
}

export function resolveIntroduction({ introduction, bible, agent_mode }: WorkOverview): string {
  const storyBible = agent_mode === AgentMode.Skit ? bible : undefined;
  return toTrimmedStringOrUndefined(introduction) ?? storyBible ?? '';
}

export function resolveWorkHint(
  work: WorkOverview,
): { message: string; type: HintBannerType } | null {
  const isCreator = work.is_blueprint_creator_viewer;
  const status = work.pending_review_version_status;
  const reviewHint = resolveCreationReviewHint({
    isBlueprintCreatorViewer: isCreator,
    status,
    isLivePublished: work.is_blueprint_live_published,
    rejectedReason: work.review_result?.rejected_reason,
  });
  if (reviewHint) {
    const isRejected = status === PendingReviewVersionStatus.Rejected;
    return {
      message: reviewHint,
      type: isRejected ? HintBannerType.Error : HintBannerType.Warning,
    };
  }
  return !isCreator && work.viewer_has_fork_custom_settings
    ? { message: WORK_OVERVIEW_FORK_CUSTOM_HINT, type: HintBannerType.Info }
    : null;
}

/** Returns the avatars of all possible speakers in the opening, by name. */
export function collectSpeakerAvatars(work: WorkOverview): Map<string, string> {
  const speakers: Partial<WorkOverviewCharacter>[] =
    work.agent_mode === AgentMode.Skit ? (work.characters ?? []) : [work];
  return new Map(
    speakers
      .map(
        ({ nickname, avatar_url, portrait_url }) =>
          [trimText(nickname), trimText(avatar_url) || trimText(portrait_url)] as const,
      )
      .filter(([nickname, address]) => nickname && address),
  );
}

export function orderPlayersLast(cast: readonly WorkOverviewCharacter[]): WorkOverviewCharacter[] {
  return [...cast.filter((member) => !isPlayerSlot(member)), ...cast.filter(isPlayerSlot)];
}

export function formatWorkGenderLabel(gender: UserGender): string | null {
  if (gender === UserGender.Male) return '男';
  return gender === UserGender.Female ? '女' : null;
}
