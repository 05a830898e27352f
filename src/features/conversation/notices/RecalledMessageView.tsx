import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ChatMessage } from '@/shared/chat/message-list';
import { ColorTone } from '@/shared/color-tone';
import { PressableExt } from '@/ui/controls/PressableExt';
import { hasRecallReeditPayload, takeRecallReeditPayload } from '../menu/recallReedit';
import type { RecallReeditPayload } from '../types';

const LOOKS = {
  [ColorTone.Light]: {
    pill: { backgroundColor: '#DFDFDF' }, // opaque, because the chat may have a background image
    text: { color: 'rgba(0, 0, 0, 0.45)' },
    link: { color: '#576B95' },
  },
  [ColorTone.Dark]: {
    pill: {
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: 'rgba(255, 255, 255, 0.22)',
      backgroundColor: 'rgba(18, 18, 24, 0.82)',
    },
    text: { color: 'rgba(255, 255, 255, 0.86)' },
    link: { color: '#B4C7F0' },
  },
};

type RecalledMessageViewProps = {
  message: ChatMessage;
  onReedit?: (payload: RecallReeditPayload) => void;
  tone?: ColorTone;
};

export const RecalledMessageView = memo(function RecalledMessageView({
  message: { displayRole, content },
  onReedit,
  tone = ColorTone.Light,
}: RecalledMessageViewProps) {
  const look = LOOKS[tone];
  const isOwn = displayRole === 'from';
  const reedit = () => {
    const payload = takeRecallReeditPayload(content.messageId);
    if (!payload) throw new Error('重新编辑缓存已失效');
    onReedit?.(payload);
  };
  return (
    <View testID="recalled-message" style={[styles.pill, look.pill]}>
      <Text style={[styles.text, look.text]}>
        {isOwn ? '你撤回了一条消息' : '对方撤回了一条消息'}
      </Text>
      {isOwn && onReedit && hasRecallReeditPayload(content.messageId) && (
        <PressableExt
          testID="recalled-reedit"
          accessibilityRole="link"
          hitSlop={8}
          onPress={reedit}
        >
          <Text style={[styles.text, look.link]}>重新编辑</Text>
        </PressableExt>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  pill: {
    maxWidth: '92%',
    alignSelf: 'center',
    flexDirection: 'row',
    gap: 8,
    marginVertical: 10,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 10,
  },
  text: { flexShrink: 1, fontSize: 12, lineHeight: 18 },
});
