import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import {
  type PlotChapter,
  SKIT_PLAYER_LABEL,
  SKIT_PLOT_CHAPTER_CONTENT_MAX_LEN,
  SKIT_PLOT_CHAPTER_SUCCESS_CONDITION_MAX_LEN,
  SKIT_PLOT_CHAPTER_TITLE_MAX_LEN,
} from '@/shared/creation/types';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { useTheme } from '@/ui/theme/useTheme';

export type ChapterField = 'title' | 'content' | 'success_condition';

type ChapterCardProps = {
  chapter: PlotChapter;
  index: number;
  onChange: (chapterId: string, field: ChapterField, text: string) => void;
  onRemove: (chapterId: string) => void;
};

const CONTENT_PLACEHOLDER = `描述主要情节，包括${SKIT_PLAYER_LABEL}在故事中和其他角色的互动。提及时请使用角色原名或${SKIT_PLAYER_LABEL}，不要使用“你”来代称`;
const CONDITION_PLACEHOLDER = `只有${SKIT_PLAYER_LABEL}达成了此条件才会进入下一章。需简洁、具象地描述条件事件，如“${SKIT_PLAYER_LABEL}打开了门”。如希望不结束，可不填写此字段`;

export const ChapterCard = memo(function ChapterCard({
  chapter,
  index,
  onChange,
  onRemove,
}: ChapterCardProps) {
  const { colors } = useTheme();
  const position = index + 1;
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <TextInputExt.Native
          value={chapter.title}
          onChangeText={(text) => onChange(chapter.id, 'title', text)}
          placeholder={`章节${position}`}
          maxLength={SKIT_PLOT_CHAPTER_TITLE_MAX_LEN}
          accessibilityLabel={`章节${position}标题`}
          style={[creationFormSharedStyles.input, styles.title]}
        />
        <PressableExt
          accessibilityLabel={`删除章节${position}`}
          onPress={() => onRemove(chapter.id)}
          style={styles.remove}
        >
          <Icon name="close" size={20} color={colors.textSecondaryOnLight} />
        </PressableExt>
      </View>
      <Count text={chapter.title} max={SKIT_PLOT_CHAPTER_TITLE_MAX_LEN} />
      <LongText
        label="章节内容"
        accessibilityLabel={`章节${position}内容`}
        value={chapter.content}
        onChangeText={(text) => onChange(chapter.id, 'content', text)}
        placeholder={CONTENT_PLACEHOLDER}
        maxLength={SKIT_PLOT_CHAPTER_CONTENT_MAX_LEN}
        minLines={6}
      />
      {!UNSUPPORT_FEATURES.CREATION.SKIT_SUCCESS_CONDITION && (
        <LongText
          label="成功条件"
          hint="触发后将进入下一章节"
          accessibilityLabel={`章节${position}成功条件`}
          value={chapter.success_condition}
          onChangeText={(text) => onChange(chapter.id, 'success_condition', text)}
          placeholder={CONDITION_PLACEHOLDER}
          maxLength={SKIT_PLOT_CHAPTER_SUCCESS_CONDITION_MAX_LEN}
          minLines={3}
        />
      )}
    </View>
  );
});

const LINE_HEIGHT = 22;
const MAX_LINES = 12;

type LongTextProps = {
  label: string;
  hint?: string;
  accessibilityLabel: string;
  /** Missing in some drafts from the server. */
  value?: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  maxLength: number;
  minLines: number;
};

function LongText({ label, hint, value = '', minLines, ...field }: LongTextProps) {
  const { colors } = useTheme();
  return (
    <>
      <Text style={[styles.label, { color: colors.textSecondaryOnLight }]}>{label}</Text>
      {hint && <Text style={[styles.hint, { color: colors.textMuted }]}>{hint}</Text>}
      <TextInputExt.Native
        {...field}
        multiline
        // A multiple of the line height, so that long text isn't cut off in the middle of a line.
        autoGrow={{
          minHeight: minLines * LINE_HEIGHT,
          maxHeight: MAX_LINES * LINE_HEIGHT,
          lineHeight: LINE_HEIGHT,
        }}
        value={value}
        style={creationFormSharedStyles.textArea}
      />
      <Count text={value} max={field.maxLength} />
    </>
  );
}

function Count({ text, max }: { text: string; max: number }) {
  return (
    <Text style={creationFormSharedStyles.charCount}>
      {text.length}/{max}
    </Text>
  );
}

const styles = StyleSheet.create({
  card: { ...creationFormSharedStyles.card, paddingTop: 4 },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { minHeight: 44, fontWeight: '600' },
  // Aligns the icon with the edge of the content below it.
  remove: {
    width: 44,
    height: 44,
    marginRight: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { marginBottom: 4, fontSize: 13, lineHeight: 18 },
  hint: { marginBottom: 4, fontSize: 12, lineHeight: 18 },
});
