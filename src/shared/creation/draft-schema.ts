import { CHARACTER_DRAFT_DEFAULT, CharacterDraftHelper } from './character-draft';
import { normalizeContentTagIds } from './content-tags';
import { CHARACTER_DRAFT_FORM_SCHEMA } from './form-schema';
import { CHARACTER_DRAFT_EXAMPLE } from './helper-draft';
import { draftToMarkdown } from './markdown';
import { getDraftMissingPaths } from './missing-fields';
import { assertPublishDraft } from './publish-checks';
import { SKIT_DRAFT_DEFAULT, SkitDraftHelper } from './skit/skit-draft';

export const DraftSchema = {
  Character: {
    Default: CHARACTER_DRAFT_DEFAULT,
    Example: CHARACTER_DRAFT_EXAMPLE,
    Form: CHARACTER_DRAFT_FORM_SCHEMA,
    Helper: CharacterDraftHelper,
  },
  Skit: { Default: SKIT_DRAFT_DEFAULT, Helper: SkitDraftHelper },
  getMissingPaths: getDraftMissingPaths,
  assertPublishDraft,
  normalizeContentTagIds,
  toMarkdown: draftToMarkdown,
};
