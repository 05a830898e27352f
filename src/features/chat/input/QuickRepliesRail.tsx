import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatMessage } from '@/shared/chat/message-list';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { BadgeDot } from '@/ui/display/BadgeDot';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { FLOATING_SHADOW } from './chatInputStyles';
import { InputBarPlusMenu } from './InputBarPlusMenu';
import { useQuickOptionsBadge } from './useQuickOptionsBadge';

type QuickRepliesRailProps = {
  messages: readonly ChatMessage[];
  sessionId: string;
  toUserId: string;
  /** Whether the counterpart is an AI character. Only then can new suggestions be generated. */
  isAgentSession: boolean;
  expanded: boolean;
  onExpandedChange: (expanded: boolean) => void;
  /** Reports the height of the open menu. */
  onHeightChange: (height: number) => void;
  onSendQuickReply: (text: string) => unknown;
  onSendIdleHeartbeat?: () => unknown;
};

export const QUICK_REPLIES_TOGGLE_ICON = {
  collapsed: 'lightbulb-outline',
  expanded: 'lightbulb-on',
} as const;

/**
 * The toggle button and its menu, which overlay the end of the conversation. They stay within its
 * bounds, because on Android the suggestions couldn't be scrolled outside them.
 */
export const QuickRepliesRail = memo(function QuickRepliesRail({
  messages,
  sessionId,
  toUserId,
  isAgentSession,
  expanded,
  onExpandedChange,
  onHeightChange,
  onSendQuickReply,
  onSendIdleHeartbeat,
}: QuickRepliesRailProps) {
  const options = useQuickOptionsBadge({
    messages,
    regenerate: isAgentSession ? { sessionId, toUserId } : undefined,
  });
  const toggle = () => {
    if (!expanded) options.onAcknowledge();
    onExpandedChange(!expanded);
  };

  return (
    <View style={styles.rail}>
      {expanded && (
        <InputBarPlusMenu
          dialogueChoices={options.dialogueChoices}
          onRegenerateDialogueChoices={options.regenerateDialogueChoices}
          regenerateLoading={options.regenerateLoading}
          regenerateError={options.regenerateError}
          onSendQuickReply={onSendQuickReply}
          onSendIdleHeartbeat={onSendIdleHeartbeat}
          onCollapse={() => onExpandedChange(false)}
          onHeightChange={onHeightChange}
        />
      )}
      <TrackReport name="灵感推荐" event={[TrackEventType.Expose, TrackEventType.Click]}>
        <PressableExt
          accessibilityLabel={expanded ? '收起灵感推荐' : '展开灵感推荐'}
          accessibilityState={{ expanded }}
          dismissKeyboard={false}
          onPress={toggle}
          style={styles.toggle}
        >
          <Icon
            name={QUICK_REPLIES_TOGGLE_ICON[expanded ? 'expanded' : 'collapsed']}
            size={24}
            color={CURRENT_THEME.colors.primary}
          />
          <BadgeDot visible={options.showQuickOptionsBadge} style={styles.badge} />
        </PressableExt>
      </TrackReport>
    </View>
  );
});

const styles = StyleSheet.create({
  rail: {
    position: 'absolute',
    top: 0,
    right: 4,
    bottom: 0,
    paddingVertical: 12,
    justifyContent: 'flex-end',
    alignItems: 'flex-end',
    gap: 8,
    pointerEvents: 'box-none',
  },
  toggle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderRadius: 22,
    backgroundColor: CURRENT_THEME.colors.surface,
    boxShadow: FLOATING_SHADOW,
  },
  badge: { top: 2, right: 2 },
});
