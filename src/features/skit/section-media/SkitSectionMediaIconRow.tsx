import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { SKIT_SECTION_MEDIA_ACTIONS } from '@/features/conversation/menu/sectionMediaActions';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { SkitSectionMedia, SkitSectionMediaKind } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { message as toast } from '@/ui/overlays/toast/message';
import { SkitSectionMediaGallery } from './SkitSectionMediaGallery';
import { hasPendingSectionMedia, listSectionMediasFromMessage } from './sectionMedias';

type SkitSectionMediaIconRowProps = {
  message: ChatMessage;
  onGenerate: (kind: SkitSectionMediaKind, message: ChatMessage) => unknown;
  onItemPress: (item: SkitSectionMedia, message: ChatMessage) => void;
  onOpenSettings: () => void;
};

/** The images and videos of a story section, and the buttons to generate more. */
export const SkitSectionMediaIconRow = memo(function SkitSectionMediaIconRow({
  message,
  onGenerate,
  onItemPress,
  onOpenSettings,
}: SkitSectionMediaIconRowProps) {
  const items = listSectionMediasFromMessage(message);
  return (
    <TrackReport
      name="剧本小节媒体操作行"
      event={TrackEventType.Expose}
      exposeKey={message.content.messageId}
    >
      <View style={styles.root}>
        {items.length > 0 && (
          <SkitSectionMediaGallery
            items={items}
            onItemPress={(item) => onItemPress(item, message)}
          />
        )}
        <View style={styles.buttons}>
          {SKIT_SECTION_MEDIA_ACTIONS.map(({ id, icon, label, kind }) => {
            const isPending = hasPendingSectionMedia(items, kind);
            return (
              <IconButton
                key={id}
                icon={icon}
                label={label}
                trackName={`剧本小节${label}`}
                looksDisabled={isPending}
                onPress={() =>
                  isPending ? toast.info('请等待当前任务完成') : onGenerate(kind, message)
                }
              />
            );
          })}
          <IconButton
            icon="cog-outline"
            label="设置"
            trackName="剧本小节媒体设置"
            onPress={onOpenSettings}
          />
        </View>
      </View>
    </TrackReport>
  );
});

type IconButtonProps = {
  icon: MaterialIconName;
  label: string;
  trackName: string;
  /** Looks disabled, but a tap shows the reason. */
  looksDisabled?: boolean;
  onPress: () => void;
};

function IconButton({ icon, label, trackName, looksDisabled = false, onPress }: IconButtonProps) {
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={label}
        accessibilityState={{ disabled: looksDisabled }}
        hitSlop={6}
        onPress={onPress}
        style={styles.button}
      >
        <Icon
          name={icon}
          size={20}
          color={looksDisabled ? SKIT_COLORS.textFaint : SKIT_COLORS.textMuted}
        />
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  root: { gap: 8 },
  // Aligns the first icon, not its touch area, with the page margin.
  buttons: { flexDirection: 'row', gap: 12, marginLeft: -6 },
  button: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
});
