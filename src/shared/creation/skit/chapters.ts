import { truncateText } from '@/shared/util/text';
import {
  type PlotChapter,
  SKIT_PLOT_CHAPTER_CONTENT_MAX_LEN,
  SKIT_PLOT_CHAPTER_MAX_COUNT,
  SKIT_PLOT_CHAPTER_SUCCESS_CONDITION_MAX_LEN,
  SKIT_PLOT_CHAPTER_TITLE_MAX_LEN,
  type SkitDraft,
} from '../types';
import { createEmptyPlotChapter, getProfile, patchProfile } from './profile';

export function mapPlotChapter(
  draft: SkitDraft,
  chapterId: string,
  change: (chapter: PlotChapter) => PlotChapter,
): SkitDraft {
  const chapters = getProfile(draft).plot_chapters;
  if (!chapters.some((chapter) => chapter.id === chapterId)) return draft;
  return patchProfile(draft, {
    plot_chapters: chapters.map((chapter) =>
      chapter.id === chapterId ? change(chapter) : chapter,
    ),
  });
}

export function addPlotChapter(draft: SkitDraft): SkitDraft {
  const chapters = getProfile(draft).plot_chapters;
  if (chapters.length >= SKIT_PLOT_CHAPTER_MAX_COUNT) return draft;
  return patchProfile(draft, {
    plot_chapters: [...chapters, createEmptyPlotChapter(chapters.length + 1)],
  });
}

export function removePlotChapter(draft: SkitDraft, chapterId: string): SkitDraft {
  const kept = getProfile(draft).plot_chapters.filter((chapter) => chapter.id !== chapterId);
  return patchProfile(draft, { plot_chapters: kept.length ? kept : [createEmptyPlotChapter(1)] });
}

function chapterTextSetter(field: 'title' | 'content' | 'success_condition', maxLength: number) {
  return (draft: SkitDraft, chapterId: string, text: string): SkitDraft =>
    mapPlotChapter(draft, chapterId, (chapter) => ({
      ...chapter,
      [field]: truncateText(text, maxLength),
    }));
}

export const setPlotChapterTitle = chapterTextSetter('title', SKIT_PLOT_CHAPTER_TITLE_MAX_LEN);
export const setPlotChapterContent = chapterTextSetter(
  'content',
  SKIT_PLOT_CHAPTER_CONTENT_MAX_LEN,
);
export const setPlotChapterSuccessCondition = chapterTextSetter(
  'success_condition',
  SKIT_PLOT_CHAPTER_SUCCESS_CONDITION_MAX_LEN,
);
