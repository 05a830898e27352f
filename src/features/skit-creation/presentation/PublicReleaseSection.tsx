import { memo } from 'react';
import { CreationPublicReleaseSwitch } from '@/features/creation/tags/CreationPublicReleaseSwitch';
import { CreationTagConfig } from '@/features/creation/tags/CreationTagConfig';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentAccessPermit, AgentMode } from '@/shared/chat/sessions';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { message } from '@/ui/overlays/toast/message';
import { createSkitEdit } from '../createSkitEdit';

const NO_IDS: string[] = [];

const setTagIds = createSkitEdit((draft, content_tag_ids: string[]) => ({
  ...draft,
  content_tag_ids,
}));
const setIsPublic = createSkitEdit((draft, isPublic: boolean) =>
  SkitDraftHelper.setAccessPermit(
    draft,
    isPublic ? AgentAccessPermit.Public : AgentAccessPermit.Private,
  ),
);
const openCommunityRules = UNSUPPORT_FEATURES.CREATION.COMMUNITY_RULES
  ? undefined
  : () => message.info('社区规范稍后接入');

/** The story's tags, and whether it is public. */
export const PublicReleaseSection = memo(function PublicReleaseSection() {
  const tagIds = useSkitCreateStore(({ draft }) => draft.content_tag_ids);
  const isPublic = useSkitCreateStore(
    ({ draft }) => draft.access_permit === AgentAccessPermit.Public,
  );
  return (
    <>
      <CreationTagConfig
        mode={AgentMode.Skit}
        selectedTagIds={tagIds ?? NO_IDS}
        onSelectedTagIdsChange={setTagIds}
        requireMinCount={isPublic}
      />
      <CreationPublicReleaseSwitch
        isPublic={isPublic}
        onToggle={setIsPublic}
        onCommunityRulesPress={openCommunityRules}
      />
    </>
  );
});
