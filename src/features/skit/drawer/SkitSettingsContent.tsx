import { type ComponentProps, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  FORK_CUSTOM_ENTRY_LABEL,
  type useOpenForkCustomSettings,
} from '@/features/creation/fork-settings/useOpenForkCustomSettings';
import { openSkitSectionMediaHabitSettings } from '@/features/model-config/openSkitSectionMediaHabitSettings';
import type { useChatSessionActions } from '@/features/sessions/actions/useChatSessionActions';
import { ContentScaleSetting } from '@/features/sessions/appearance/ContentScaleSetting';
import { DiyAppearance } from '@/features/sessions/appearance/DiyAppearance';
import { ForkUpgradeRow } from '@/features/sessions/upgrade/ForkUpgradeRow';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { useUserHabit } from '@/platform/user/habit/useUserHabit';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatSessionInfo } from '@/shared/chat/session-info';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { MediaPromptFrameworkScene } from '@/shared/generation/habit';
import { useTheme } from '@/ui/theme/useTheme';
import { ChatMemoryCard } from './ChatMemoryCard';
import { EnergyCard } from './EnergyCard';
import { HelpCard } from './HelpCard';
import { OutputLengthSetting } from './OutputLengthSetting';
import { SettingLinkRow } from './SettingLinkRow';
import { SettingCard, SettingSection } from './SettingSection';
import { SettingSwitchRow } from './SettingSwitchRow';
import { type SkinKey, SkinSelector } from './SkinSelector';
import { TypewriterSpeedSetting } from './TypewriterSpeedSetting';

export type SkitSettingsProps = {
  sessionInfo: ChatSessionInfo;
  onClose: () => void;
  onSessionRefresh: () => unknown;
  onToggleSpeechAutoplay: () => void;
  /** Marks the row for the tour of the story page. */
  contentScaleTourRef?: ComponentProps<typeof ContentScaleSetting>['tourRef'];
};

type SkitSettingsContentProps = SkitSettingsProps & {
  customSettings: ReturnType<typeof useOpenForkCustomSettings>;
  sessionActions: ReturnType<typeof useChatSessionActions>;
  isPageFocused: () => boolean;
};

const HIDDEN = UNSUPPORT_FEATURES.SKIT_SETTINGS;

export function SkitSettingsContent({
  sessionInfo: { sessionId, toUser },
  onClose,
  onSessionRefresh,
  onToggleSpeechAutoplay,
  contentScaleTourRef,
  customSettings,
  sessionActions: { handleClearChatRecords, handleDeleteSession },
  isPageFocused,
}: SkitSettingsContentProps) {
  const { speechAutoplayEnabled, autoExpandInspiration, setAutoExpandInspiration } = useUserHabit();
  const [playsMusic, setPlaysMusic] = useState(true);
  const [showsQuickBar, setShowsQuickBar] = useState(true);
  const [skin, setSkin] = useState<SkinKey>('default');
  const { colors } = useTheme();
  const isOwner = toUser.isOwnedForkViewer === true;

  const changeBackground = () =>
    DiyAppearance.openChatBackground({
      target_user_id: toUser.user_id,
      userFields: { ...toUser, nickname: toUser.nickname ?? undefined },
      onSuccess: () => void onSessionRefresh(),
      isWanted: isPageFocused,
    });
  const editCopy = () => {
    if (customSettings.opening) return;
    onClose();
    customSettings.open();
  };

  return (
    <>
      <EnergyCard />
      <ForkUpgradeRow
        sessionId={sessionId}
        toUser={toUser}
        visible={toUser.upgrade_available === true}
        dark
        onAfterUpgrade={onSessionRefresh}
      />

      <SettingSection title="对话设置">
        <SettingCard>
          <ContentScaleSetting isOwnedForkViewer={isOwner} tourRef={contentScaleTourRef} />
          {!HIDDEN.AUTOPLAY_MUSIC && (
            <SettingSwitchRow
              label="自动播放音乐"
              value={playsMusic}
              onValueChange={setPlaysMusic}
            />
          )}
          <SettingLinkRow
            label="模型配置"
            onPress={() =>
              openSkitSectionMediaHabitSettings({ scene: MediaPromptFrameworkScene.SkitSection })
            }
          />
          <OutputLengthSetting last={HIDDEN.PERSONA_SELECTION} />
          {!HIDDEN.PERSONA_SELECTION && (
            <SettingLinkRow label="对话人设选择" value="剧情人设" last />
          )}
        </SettingCard>
      </SettingSection>

      {(isOwner || !HIDDEN.CHAT_SKIN) && (
        <SettingSection title="聊天皮肤">
          {isOwner && (
            <SettingCard>
              <TrackReport
                name="剧本设置聊天背景"
                event={[TrackEventType.Expose, TrackEventType.Click]}
              >
                <SettingLinkRow label="聊天背景" last onPress={changeBackground} />
              </TrackReport>
            </SettingCard>
          )}
          {!HIDDEN.CHAT_SKIN && <SkinSelector selectedSkin={skin} onSelect={setSkin} />}
        </SettingSection>
      )}

      {!HIDDEN.CHAT_MEMORY && (
        <SettingSection title="聊天记忆">
          <ChatMemoryCard />
        </SettingSection>
      )}

      <SettingSection title="更多设置">
        <SettingCard>
          <TypewriterSpeedSetting />
          <SettingSwitchRow
            label="自动播放对话语音"
            value={speechAutoplayEnabled}
            onValueChange={onToggleSpeechAutoplay}
            trackName="剧本设置自动播报"
          />
          {!HIDDEN.QUICK_BAR && (
            <SettingSwitchRow
              label="快捷功能条"
              value={showsQuickBar}
              onValueChange={setShowsQuickBar}
            />
          )}
          <SettingSwitchRow
            label="自动展开灵感"
            value={autoExpandInspiration}
            onValueChange={setAutoExpandInspiration}
            last
            trackName="剧本设置自动展开灵感"
          />
        </SettingCard>
      </SettingSection>

      <SettingSection title="帮助">
        <HelpCard />
      </SettingSection>

      <SettingSection title="其他">
        <SettingCard>
          {isOwner && (
            <TrackReport
              name={FORK_CUSTOM_ENTRY_LABEL}
              event={TrackEventType.Click}
              extra={{ target_user_id: toUser.user_id }}
            >
              <SettingLinkRow label={FORK_CUSTOM_ENTRY_LABEL} onPress={editCopy} />
            </TrackReport>
          )}
          {!HIDDEN.DISLIKE_CHARACTER && (
            <SettingLinkRow label="不喜欢此角色" value="减少此类角色推荐" />
          )}
          <SettingLinkRow
            label="清空聊天记录"
            last={!isOwner && HIDDEN.REPORT}
            onPress={handleClearChatRecords}
          />
          {isOwner && (
            <SettingLinkRow
              label="删除会话"
              danger
              last={HIDDEN.REPORT}
              onPress={handleDeleteSession}
            />
          )}
          {!HIDDEN.REPORT && <SettingLinkRow label="举报" value="标题、内容引人不适等" last />}
        </SettingCard>
      </SettingSection>

      <View style={styles.notes}>
        <Text style={[styles.note, { color: colors.textPlaceholder }]}>
          你正在与AI虚拟角色对话。所有角色回复、语音等均由人工智能生成，不代表任何真实人物的观点或行为。请理性看待AI生成内容。
        </Text>
        {toUser.current_public_version_id != null && (
          <Text style={[styles.note, styles.version, { color: colors.textMuted }]}>
            当前作品版本：v{toUser.current_public_version_id}
          </Text>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  notes: { gap: 14 },
  note: { fontSize: 12, lineHeight: 18 },
  version: { textAlign: 'center' },
});
