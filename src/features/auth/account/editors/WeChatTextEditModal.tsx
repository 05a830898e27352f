import { useState } from 'react';
import { StyleSheet, type TextInputProps } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { FullscreenLayer } from '@/ui/overlays/FullscreenLayer';
import { NO_SPELL_CHECK } from '../../form-kit/fieldHints';
import { COLORS } from '../accountStyles';
import { EditorInput } from './EditorInput';
import { FullscreenEditor } from './FullscreenEditor';
import type { FieldEditDialogProps } from './types';
import { useEditorSubmit } from './useEditorSubmit';

type WeChatTextEditModalProps = FieldEditDialogProps<string> & {
  keyboardType?: TextInputProps['keyboardType'];
  requireNonEmpty?: boolean;
};

/** Passes the trimmed text to `onConfirm`. */
export function WeChatTextEditModal({
  visible,
  isSuspended,
  ...editorProps
}: WeChatTextEditModalProps) {
  return (
    <TrackReport
      name={`资料编辑弹框:${editorProps.title}`}
      event={TrackEventType.Expose}
      enabled={visible}
    >
      <FullscreenLayer visible={visible} isSuspended={isSuspended} onBack={editorProps.onCancel}>
        <TextEditor {...editorProps} />
      </FullscreenLayer>
    </TrackReport>
  );
}

function TextEditor({
  title,
  initialValue,
  onConfirm,
  onCancel,
  keyboardType,
  requireNonEmpty = true,
}: Omit<WeChatTextEditModalProps, 'visible' | 'isSuspended'>) {
  const [startValue] = useState(initialValue ?? '');
  const [text, setText] = useState(startValue);
  const newValue = text.trim();
  const isChanged = newValue !== startValue.trim();
  const submission = useEditorSubmit({
    isComplete: isChanged && (newValue !== '' || !requireNonEmpty),
    onConfirm: () => onConfirm(newValue),
  });
  return (
    <FullscreenEditor title={title} typedText={text} submission={submission} onCancel={onCancel}>
      <EditorInput
        {...NO_SPELL_CHECK}
        returnKeyType="done"
        onSubmitEditing={submission.submit}
        accessibilityLabel={title}
        keyboardType={keyboardType}
        value={text}
        onChangeText={setText}
        trailing={
          text !== '' && (
            <TrackReport name="清空输入" event={TrackEventType.Click}>
              <PressableExt
                accessibilityLabel="清空"
                dismissKeyboard={false}
                onPress={() => setText('')}
                style={styles.clear}
              >
                <Icon name="close-circle" size={20} color={COLORS.chevron} />
              </PressableExt>
            </TrackReport>
          )
        }
      />
    </FullscreenEditor>
  );
}

const styles = StyleSheet.create({
  clear: {
    width: 44,
    height: 44,
    marginRight: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
