import { type ReactNode, useRef } from 'react';
import { type HostInstance, StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { POST_CONFIG } from '@/shared/social/post';
import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { focusField } from '@/ui/controls/focusField';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { useTheme } from '@/ui/theme/useTheme';
import { PurificationStatusIcon } from '../purify/PurificationStatusIcon';
import { PURIFY_STATUS_ICON_OFFSET, PURIFY_STATUS_ICON_SIZE } from '../purify/purifyStyle';

/** The counter changes colour when fewer characters than this are left. */
const WARNING_MARGIN = 50;
const WARNING_COLOR = '#ff9800';
const LINE_HEIGHT = 24;
const LINES = 8;

type ConfessInputProps = {
  value: string;
  onChangeText: (text: string) => void;
  onSubmit: () => void;
  isLoading?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
  onEdit: () => void;
  isEditing?: boolean;
  isPurified?: boolean;
  /** Receives the icon's position in the window, shifted by `PURIFY_STATUS_ICON_OFFSET`. */
  onStatusIconLayout: (position: { x: number; y: number }) => void;
  /** Shown below the text, beside the counter. */
  children?: ReactNode;
};

export function ConfessInput({
  value,
  onChangeText,
  onSubmit,
  isLoading = false,
  disabled = false,
  readOnly = false,
  onEdit,
  isEditing = false,
  isPurified = false,
  onStatusIconLayout,
  children,
}: ConfessInputProps) {
  const { colors } = useTheme();
  const field = useRef<TextInputInstance>(null);
  const statusIcon = useRef<HostInstance>(null);
  const isDisplayOnly = readOnly && !isEditing;
  const isWarning = POST_CONFIG.MAX_LENGTH - value.length < WARNING_MARGIN;

  const reportIconPosition = () =>
    statusIcon.current?.measureInWindow((x, y) =>
      onStatusIconLayout({
        x: x + PURIFY_STATUS_ICON_OFFSET.x,
        y: y + PURIFY_STATUS_ICON_OFFSET.y,
      }),
    );

  return (
    <View>
      <View style={[styles.box, { backgroundColor: colors.surface }]}>
        {isDisplayOnly ? (
          <Text selectable style={[styles.text, { color: colors.textSecondaryOnLight }]}>
            {value}
          </Text>
        ) : (
          <TextInputExt.Native
            ref={field}
            accessibilityLabel="帖子内容"
            multiline
            scrollEnabled
            autoGrow={false}
            maxLength={POST_CONFIG.MAX_LENGTH}
            editable={!isLoading}
            value={value}
            onChangeText={onChangeText}
            placeholder="写下你的帖子..."
            style={[styles.text, styles.field]}
          />
        )}
        <View style={styles.foot}>
          {/* Focuses the text field when the user taps beside the button. */}
          <PressableExt
            aria-hidden
            accessible={false}
            dismissKeyboard={false}
            style={styles.footRest}
            onPress={() => focusField(field.current)}
          />
          {isDisplayOnly ? (
            <TrackReport name="编辑帖子" event={TrackEventType.Click}>
              <TouchableOpacityExt
                accessibilityLabel="编辑帖子"
                disabled={isLoading}
                onPress={onEdit}
                style={styles.touch}
              >
                <View style={[styles.disc, { backgroundColor: colors.primaryContainer }]}>
                  <Icon name="pencil" size={20} color={colors.primary} />
                </View>
              </TouchableOpacityExt>
            </TrackReport>
          ) : (
            <TrackReport name="提交帖子" event={TrackEventType.Click}>
              <TouchableOpacityExt
                accessibilityLabel="提交帖子"
                accessibilityState={{ disabled: disabled || isLoading, busy: isLoading }}
                dismissKeyboard={false}
                disabled={disabled || isLoading}
                onPress={() => {
                  dismissKeyboard();
                  onSubmit();
                }}
                style={styles.touch}
              >
                <View
                  style={[
                    styles.disc,
                    {
                      backgroundColor:
                        disabled || isLoading ? colors.primaryDisabled : colors.primary,
                    },
                  ]}
                >
                  {isLoading ? (
                    <Text style={[styles.dots, { color: colors.onPrimary }]}>...</Text>
                  ) : (
                    <Icon name="send" size={20} color={colors.onPrimary} />
                  )}
                </View>
              </TouchableOpacityExt>
            </TrackReport>
          )}
        </View>
      </View>

      <View
        ref={statusIcon}
        collapsable={false}
        onLayout={reportIconPosition}
        style={styles.statusIcon}
      >
        <PurificationStatusIcon isPurified={isPurified} size={PURIFY_STATUS_ICON_SIZE} />
      </View>

      {!isDisplayOnly && (
        <View style={styles.below}>
          <View>{children}</View>
          <Text
            style={[
              styles.counter,
              { color: isWarning ? WARNING_COLOR : colors.textTertiaryOnLight },
            ]}
          >
            {`${value.length} / ${POST_CONFIG.MAX_LENGTH}`}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 200, padding: 4, borderRadius: 12 },
  text: {
    minHeight: LINE_HEIGHT * LINES,
    marginTop: 12,
    marginHorizontal: 12,
    fontSize: 15,
    lineHeight: LINE_HEIGHT,
  },
  field: {
    height: LINE_HEIGHT * LINES,
    padding: 0,
    textAlignVertical: 'top',
  },
  foot: { flexDirection: 'row', justifyContent: 'flex-end' },
  footRest: { flex: 1 },
  touch: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  dots: { fontSize: 17, fontWeight: '600' },
  statusIcon: {
    position: 'absolute',
    top: 5 - PURIFY_STATUS_ICON_SIZE,
    left: 5 - PURIFY_STATUS_ICON_SIZE,
    pointerEvents: 'none',
  },
  below: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 44,
  },
  counter: { fontSize: 13, lineHeight: 20 },
});
