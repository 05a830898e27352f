import type { SkitDraft } from '../types';
import { SKIT_DRAFT_DEFAULT, SkitDraftHelper } from './skit-draft';

const firstChapterId = (draft: SkitDraft) => draft.profile.plot_chapters[0]?.id;

test('new drafts do not share objects with the frozen default', () => {
  const draft = SkitDraftHelper.createEmptyDraft();
  expect(firstChapterId(draft)).not.toBe(firstChapterId(SKIT_DRAFT_DEFAULT));
  expect(() => SKIT_DRAFT_DEFAULT.profile.characters.push()).toThrow(TypeError);
  draft.userFields.intro_images.push('cover.png');
  expect(SkitDraftHelper.createEmptyDraft().userFields.intro_images).toEqual([]);
});

test('a stored draft without chapters or images can be read and edited', () => {
  const { plot_chapters: _chapters, ...profile } = SKIT_DRAFT_DEFAULT.profile;
  const stored = { ...SKIT_DRAFT_DEFAULT, userFields: {}, profile } as unknown as SkitDraft;
  expect(SkitDraftHelper.getProfile(stored)).toEqual({ ...profile, plot_chapters: [] });
  expect(SkitDraftHelper.getSceneImageUri(stored)).toBe('');
  expect(SkitDraftHelper.addPlotChapter(stored).profile.plot_chapters).toHaveLength(1);
});

test('truncates texts to their limits without trimming them', () => {
  const title = ` ${'剧'.repeat(24)}`;
  const draft = SkitDraftHelper.setNickname(SKIT_DRAFT_DEFAULT, title);
  expect(draft.userFields.nickname).toBe(title.slice(0, 20));
});

test('setting the content scale keeps the point of view', () => {
  const observerDraft = SkitDraftHelper.setPov(SKIT_DRAFT_DEFAULT, 'observer_view');
  expect(SkitDraftHelper.setContentScale(observerDraft, '限制级').profile.write_style).toEqual({
    content_scale: '限制级',
    pov: 'observer_view',
  });
});

test('content tags are trimmed, unique and at most ten', () => {
  const tagged = SkitDraftHelper.addContentTagId(SKIT_DRAFT_DEFAULT, ' t0 ');
  expect(tagged.content_tag_ids).toEqual(['t0']);
  expect(SkitDraftHelper.addContentTagId(tagged, 't0')).toBe(tagged);
  expect(SkitDraftHelper.addContentTagId(tagged, ' ')).toBe(tagged);
  const ids = Array.from({ length: 10 }, (_, index) => `t${index}`);
  const full = ids.reduce(SkitDraftHelper.addContentTagId, tagged);
  expect(full.content_tag_ids).toEqual(ids);
  expect(SkitDraftHelper.addContentTagId(full, 't10')).toBe(full);
});

test('a new cover replaces the old one, and a blank address removes it', () => {
  const covered = SkitDraftHelper.setSceneImageUri(SKIT_DRAFT_DEFAULT, ' a.png ');
  const replaced = SkitDraftHelper.setSceneImageUri(covered, 'b.png');
  expect(replaced.userFields.intro_images).toEqual(['b.png']);
  expect(SkitDraftHelper.setSceneImageUri(replaced, ' ').userFields.intro_images).toEqual([]);
});
