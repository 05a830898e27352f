import { memo, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { CheckboxRow } from '@/features/creation-kit/form/CheckboxRow';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import type { ContentItem } from '@/shared/chat/message-content';
import type { CreationAiSourceDraft } from '@/shared/creation/ai-source-text';
import { TabRow } from '@/ui/controls/TabRow';
import { useTheme } from '@/ui/theme/useTheme';
import { PrologueShotList } from './PrologueShotList';
import { getPrologueItemText, isPrologueShotItem, PrologueEditorScene } from './prologueShots';

type MinichatOpening = {
  contents?: ContentItem[];
  onChange: (contents: ContentItem[]) => void;
  /** Whether chats on the mini phone use the story opening instead of their own. */
  follow: boolean;
  onFollowChange: () => void;
  titleMark?: string;
};

type PrologueContentsEditorProps = {
  contents?: ContentItem[];
  onChange: (contents: ContentItem[]) => void;
  speakerNames: readonly string[];
  /** Returns the draft's texts, on which a suggested image description is based. */
  getAiSourceDraft: () => CreationAiSourceDraft;
  disabled?: boolean;
  /** The opening for chats on the mini phone, which only characters have. */
  minichat?: MinichatOpening;
};

const TABS = [
  { key: PrologueEditorScene.Story, label: '剧情开场', trackName: '剧情开场' },
  { key: PrologueEditorScene.Minichat, label: '小手机开场', trackName: '小手机开场' },
];

/** Edits the opening of a work. A character has two openings, which are shown as tabs. */
export const PrologueContentsEditor = memo(function PrologueContentsEditor({
  contents,
  onChange,
  minichat,
  disabled = false,
  ...shared
}: PrologueContentsEditorProps) {
  const { colors } = useTheme();
  const [scene, setScene] = useState<PrologueEditorScene>(PrologueEditorScene.Story);
  const storyShots = (
    <PrologueShotList
      {...shared}
      key={PrologueEditorScene.Story}
      scene={PrologueEditorScene.Story}
      contents={contents}
      onChange={onChange}
      disabled={disabled}
    />
  );
  if (!minichat) return storyShots;

  const isConfigured = contents?.some(hasText) || Boolean(minichat.contents?.length);
  return (
    <FormSection
      title="开场白"
      titleMark={minichat.titleMark}
      trailing={
        <Text style={[styles.note, { color: colors.textMuted }]}>
          {isConfigured ? '已配置' : '未配置'}
        </Text>
      }
    >
      <Text style={[styles.note, styles.subtitle, { color: colors.textMuted }]}>
        剧情开场 / 小手机开场
      </Text>
      <TabRow
        look="segments"
        tabs={TABS}
        selected={scene}
        onSelect={setScene}
        markColor={colors.primary}
      />
      {scene === PrologueEditorScene.Story ? (
        <>
          <Text style={[styles.note, { color: colors.textMuted }]}>立绘与旁白对话的剧情式开场</Text>
          {storyShots}
        </>
      ) : (
        <>
          <CheckboxRow
            label="跟随剧情开场"
            checked={minichat.follow}
            disabled={disabled}
            onPress={minichat.onFollowChange}
          />
          {!minichat.follow && (
            <PrologueShotList
              {...shared}
              scene={PrologueEditorScene.Minichat}
              contents={minichat.contents}
              onChange={minichat.onChange}
              disabled={disabled}
            />
          )}
        </>
      )}
    </FormSection>
  );
});

const hasText = (item: ContentItem) => isPrologueShotItem(item) && getPrologueItemText(item) !== '';

const styles = StyleSheet.create({
  note: { fontSize: 13, lineHeight: 18 },
  // Moves the subtitle closer to the title.
  subtitle: { marginTop: -8 },
});
