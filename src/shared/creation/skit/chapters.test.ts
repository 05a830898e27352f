import type { SkitDraft } from '../types';
import { SKIT_DRAFT_DEFAULT, SkitDraftHelper } from './skit-draft';

const chaptersOf = (draft: SkitDraft) => draft.profile.plot_chapters;
const titlesOf = (draft: SkitDraft) => chaptersOf(draft).map((chapter) => chapter.title);

function draftWithChapters(count: number): SkitDraft {
  let draft = SKIT_DRAFT_DEFAULT;
  while (chaptersOf(draft).length < count) draft = SkitDraftHelper.addPlotChapter(draft);
  return draft;
}

test('removing the only chapter creates a new one', () => {
  const [only] = chaptersOf(SKIT_DRAFT_DEFAULT);
  const draft = SkitDraftHelper.removePlotChapter(SKIT_DRAFT_DEFAULT, only?.id ?? '');
  expect(titlesOf(draft)).toEqual(['章节1']);
  expect(chaptersOf(draft)[0]?.id).not.toBe(only?.id);
});

test('the title of a new chapter contains its position', () => {
  const draft = draftWithChapters(3);
  const secondId = chaptersOf(draft)[1]?.id ?? '';
  const shorter = SkitDraftHelper.removePlotChapter(draft, secondId);
  expect(titlesOf(SkitDraftHelper.addPlotChapter(shorter))).toEqual(['章节1', '章节3', '章节3']);
});

test('does not add a chapter after the twentieth', () => {
  const full = draftWithChapters(20);
  expect(SkitDraftHelper.addPlotChapter(full)).toBe(full);
});

test('an edit changes only its own chapter and is truncated to the limit', () => {
  const draft = draftWithChapters(2);
  const secondId = chaptersOf(draft)[1]?.id ?? '';
  const condition = '到'.repeat(51);
  const edited = SkitDraftHelper.setPlotChapterSuccessCondition(draft, secondId, condition);
  expect(chaptersOf(edited).map((chapter) => chapter.success_condition)).toEqual([
    '',
    condition.slice(0, 50),
  ]);
  expect(SkitDraftHelper.setPlotChapterTitle(draft, '不在', '标题')).toBe(draft);
});
