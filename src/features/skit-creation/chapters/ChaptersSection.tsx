import { memo } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { AddEntryButton } from '@/features/creation/opening-scene/AddEntryButton';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { SKIT_PLOT_CHAPTER_MAX_COUNT } from '@/shared/creation/types';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { message } from '@/ui/overlays/toast/message';
import { createSkitEdit } from '../createSkitEdit';
import { ChapterCard, type ChapterField } from './ChapterCard';

const SETTERS = {
  title: SkitDraftHelper.setPlotChapterTitle,
  content: SkitDraftHelper.setPlotChapterContent,
  success_condition: SkitDraftHelper.setPlotChapterSuccessCondition,
};

const changeChapter = createSkitEdit(
  (draft, chapterId: string, field: ChapterField, text: string) =>
    SETTERS[field](draft, chapterId, text),
);
const removeChapter = createSkitEdit(SkitDraftHelper.removePlotChapter);
const addChapter = createSkitEdit(SkitDraftHelper.addPlotChapter);

export const ChaptersSection = memo(function ChaptersSection() {
  const chapters = useSkitCreateStore(
    useShallow(({ draft }) => SkitDraftHelper.getProfile(draft).plot_chapters),
  );
  const add = () => {
    if (chapters.length < SKIT_PLOT_CHAPTER_MAX_COUNT) addChapter();
    else message.info(`最多添加 ${SKIT_PLOT_CHAPTER_MAX_COUNT} 个章节`);
  };
  return (
    <FormSection title="章节规划">
      {chapters.map((chapter, index) => (
        <ChapterCard
          key={chapter.id}
          chapter={chapter}
          index={index}
          onChange={changeChapter}
          onRemove={removeChapter}
        />
      ))}
      <AddEntryButton
        label="添加章节 +"
        accessibilityLabel="添加章节"
        disabled={false}
        onPress={add}
      />
      {/* After a removal the next chapter moves up, where a double tap would remove it too. */}
      <DoubleTapShield key={chapters.length} />
    </FormSection>
  );
});
