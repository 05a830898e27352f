import { memo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CheckboxRow } from '@/features/creation-kit/form/CheckboxRow';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ContentItem } from '@/shared/chat/message-content';
import type { CreationAiSourceDraft } from '@/shared/creation/ai-source-text';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { PrologueShotList } from './PrologueShotList';
import { getPrologueItemText, isPrologueShotItem, PrologueEditorScene } from './prologueShots';

type MinichatOpening = {
  contents?: ContentItem[];
  onChange: (contents: ContentItem[]) => void;
  /** Chats on the simulated phone open like the story. */
  follow: boolean;
  onFollowChange: () => void;
  titleMark?: string;
};

type PrologueContentsEditorProps = {
  contents?: ContentItem[];
  onChange: (contents: ContentItem[]) => void;
  speakerNames: readonly string[];
  /** The draft's own texts, from which a generated picture is proposed. */
  getAiSourceDraft: () => CreationAiSourceDraft;
  disabled?: boolean;
  /** Characters have an opening for their chats too. */
  minichat?: MinichatOpening;
};

const TABS = [
  { scene: PrologueEditorScene.Story, label: '剧情开场' },
  { scene: PrologueEditorScene.Minichat, label: '小手机开场' },
] as const;

/** The opening of a work: alone for a story, in a section with two tabs for a character. */
export const PrologueContentsEditor = memo(function PrologueContentsEditor({
  contents,
  onChange,
  minichat,
  disabled = false,
  ...shared
}: PrologueContentsEditorProps) {
  const { colors } = useTheme();
  const [scene, setScene] = useState<PrologueEditorScene>(PrologueEditorScene.Story);
  const story = (
    <PrologueShotList
      {...shared}
      key={PrologueEditorScene.Story}
      scene={PrologueEditorScene.Story}
      contents={contents}
      onChange={onChange}
      disabled={disabled}
    />
  );
  if (!minichat) return story;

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
      <View accessibilityRole="tablist" style={[styles.tabs, { backgroundColor: colors.surface }]}>
        {TABS.map((tab) => (
          <OpeningTab
            key={tab.scene}
            label={tab.label}
            isActive={tab.scene === scene}
            onPress={() => setScene(tab.scene)}
          />
        ))}
      </View>
      {scene === PrologueEditorScene.Story ? (
        <>
          <Text style={[styles.note, { color: colors.textMuted }]}>立绘与旁白对话的剧情式开场</Text>
          {story}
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

type OpeningTabProps = { label: string; isActive: boolean; onPress: () => void };

function OpeningTab({ label, isActive, onPress }: OpeningTabProps) {
  const { colors } = useTheme();
  return (
    <TrackReport name={label} event={TrackEventType.Click}>
      <PressableExt
        accessibilityRole="tab"
        accessibilityLabel={label}
        accessibilityState={{ selected: isActive }}
        onPress={onPress}
        style={[styles.tab, isActive && { backgroundColor: colors.primary }]}
      >
        <Text
          style={[
            styles.tabLabel,
            { color: isActive ? colors.onPrimary : colors.textSecondaryOnLight },
          ]}
        >
          {label}
        </Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  note: { fontSize: 13, lineHeight: 18 },
  // It belongs to the title.
  subtitle: { marginTop: -8 },
  tabs: { flexDirection: 'row', borderRadius: 22 },
  tab: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
  tabLabel: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
});
