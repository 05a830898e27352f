import { useNavigation } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  FORK_CUSTOM_ENTRY_LABEL,
  useOpenForkCustomSettings,
} from '@/features/creation/fork-settings/useOpenForkCustomSettings';
import { useMiniPhoneInAppBack } from '@/features/phone-navigator/useMiniPhoneInAppBack';
import { ChatSessionDeleteConfirmKind } from '@/features/sessions/actions/chatSessionDialogs';
import { useChatSessionActions } from '@/features/sessions/actions/useChatSessionActions';
import { ContentScaleSetting } from '@/features/sessions/appearance/ContentScaleSetting';
import { DiyAppearance } from '@/features/sessions/appearance/DiyAppearance';
import { useChatSessionInfo } from '@/features/sessions/info/useChatSessionInfo';
import { useRefreshSessionInfoOnRefocus } from '@/features/sessions/info/useRefreshSessionInfoOnRefocus';
import { ForkUpgradeRow } from '@/features/sessions/upgrade/ForkUpgradeRow';
import { ChatSessionMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { MediaPromptFrameworkScene } from '@/shared/generation/habit';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { useTheme } from '@/ui/theme/useTheme';
import { ChatDetailLlmConfigSection } from './ChatDetailLlmConfigSection';
import { ChatDetailPeer } from './ChatDetailPeer';
import { DetailRow } from './DetailRow';
import { DetailSection } from './DetailSection';

type ChatDetailScreenProps = { searchParams: { sessionId?: string; toUserId?: string } };

export function ChatDetailScreen({ searchParams: { sessionId, toUserId } }: ChatDetailScreenProps) {
  if (!sessionId || !toUserId) throw new Error('sessionId and toUserId are required');
  return <ChatDetail key={sessionId} sessionId={sessionId} toUserId={toUserId} />;
}

function ChatDetail({ sessionId, toUserId }: { sessionId: string; toUserId: string }) {
  const { sessionInfo, error, refresh } = useChatSessionInfo(sessionId, null);
  useRefreshSessionInfoOnRefocus(sessionId, refresh);
  const toUser = sessionInfo?.toUser;
  const isOwner = toUser?.isOwnedForkViewer === true;
  const isStory = sessionInfo?.sessionMode === ChatSessionMode.Skit;

  const { handleClearChatRecords, handleDeleteSession } = useChatSessionActions({
    sessionId,
    deleteConfirmKind: isStory
      ? ChatSessionDeleteConfirmKind.Skit
      : ChatSessionDeleteConfirmKind.Minichat,
    peerAgentMode: toUser?.agent_mode,
  });
  const customSettings = useOpenForkCustomSettings({
    forkUserId: toUserId,
    agent_mode: toUser?.agent_mode,
  });
  const navigation = useNavigation();
  const goBack = useMiniPhoneInAppBack();
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();

  const changeBackground = () =>
    DiyAppearance.openChatBackground({
      target_user_id: toUserId,
      userFields: {
        introduction: toUser?.introduction,
        nickname: toUser?.nickname ?? undefined,
        intro_images: toUser?.intro_images,
      },
      onSuccess: () => void refresh(),
      isWanted: () => navigation.isFocused(),
    });

  const page = [styles.page, { backgroundColor: colors.surfaceMuted }];
  const header = (
    <ScreenHeader title="聊天详情" onBackPress={goBack} backgroundColor={colors.surfaceMuted} />
  );
  if (!toUser) {
    return (
      <View style={page}>
        {header}
        {error ? (
          <LoadFailure error={error} onRetry={refresh} />
        ) : (
          <LateSpinner style={styles.waiting} />
        )}
      </View>
    );
  }
  return (
    <View style={page}>
      {header}
      <ScrollViewExt contentContainerStyle={{ paddingBottom: bottom + 24 }}>
        <ChatDetailPeer toUserId={toUserId} toUser={toUser} isStory={isStory} />
        <ForkUpgradeRow
          sessionId={sessionId}
          toUser={toUser}
          visible={toUser.upgrade_available === true}
          onAfterUpgrade={refresh}
        />
        {isOwner && (
          <DetailSection>
            <DetailRow label="聊天背景" hasChevron onPress={changeBackground} />
          </DetailSection>
        )}
        <DetailSection>
          {isOwner && (
            <DetailRow
              label={FORK_CUSTOM_ENTRY_LABEL}
              hasChevron
              hasDivider
              isBusy={customSettings.opening}
              onPress={customSettings.open}
            />
          )}
          <DetailRow label="清空聊天记录" onPress={handleClearChatRecords} />
        </DetailSection>
        {!UNSUPPORT_FEATURES.CHARACTER_CHAT.CONTENT_SCALE && isOwner && !isStory && (
          <DetailSection>
            <ContentScaleSetting
              isOwnedForkViewer
              theme={ColorTone.Light}
              padded
              showBottomBorder={false}
            />
          </DetailSection>
        )}
        <ChatDetailLlmConfigSection
          visible={Boolean(toUser.is_agent)}
          scene={
            isStory ? MediaPromptFrameworkScene.SkitSection : MediaPromptFrameworkScene.ChatTake
          }
        />
        {isOwner && (
          <DetailSection>
            <DetailRow label="删除会话" isDestructive onPress={handleDeleteSession} />
          </DetailSection>
        )}
        {toUser.current_public_version_id != null && (
          <Text style={[styles.version, { color: colors.textTertiaryOnLight }]}>
            当前作品版本：v{toUser.current_public_version_id}
          </Text>
        )}
      </ScrollViewExt>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  waiting: { flexGrow: 1 },
  version: { marginTop: 20, fontSize: 12, lineHeight: 18, textAlign: 'center' },
});
