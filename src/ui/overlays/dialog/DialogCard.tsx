import { Fragment } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ColorTone } from '@/shared/color-tone';
import { T } from '@/shared/i18n/translate';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { CURRENT_THEME, DARK_THEME } from '@/ui/theme/theme';
import { DialogFrame } from '../DialogFrame';
import { cancelDialog, confirmDialog } from './answerDialog';
import { DialogActionButton } from './DialogActionButton';
import { DialogConfirmButton } from './DialogConfirmButton';
import {
  CONTENT_MAX_HEIGHT,
  DIALOG_CHROME_HEIGHT,
  DIALOG_OUTER_MARGIN,
  styles,
} from './dialogStyles';
import { type DialogOptions, useDialogStore } from './useDialogStore';

type DialogCardProps = {
  options: DialogOptions;
  isOpen: boolean;
  /** Changes with each dialog, so that a form doesn't keep the text typed into the previous one. */
  contentKey: number;
};

export function DialogCard({ options, isOpen, contentKey }: DialogCardProps) {
  const { title, content, type = 'default' } = options;
  const isDark = options.theme === ColorTone.Dark;
  const isConfirming = useDialogStore((state) => state.isConfirming);
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const room =
    window.height - insets.top - insets.bottom - 2 * DIALOG_OUTER_MARGIN - DIALOG_CHROME_HEIGHT;
  const maxHeight = Math.max(120, Math.min(CONTENT_MAX_HEIGHT, room));

  const buttons = [
    options.showCancel && (
      <DialogActionButton
        key="cancel"
        label={options.cancelText || T('取消')}
        variant="cancel"
        isDark={isDark}
        disabled={isConfirming}
        onPress={() => cancelDialog(options)}
      />
    ),
    !options.hideConfirm && (
      <DialogConfirmButton
        key={`confirm-${options.countdownSeconds}`}
        options={options}
        isDark={isDark}
        isBusy={isConfirming}
        onPress={() => void confirmDialog(options)}
      />
    ),
  ].filter((button) => button !== false && button !== undefined);
  if (options.buttonOrder === 'confirm-left') buttons.reverse();

  return (
    <ThemeProvider theme={isDark ? DARK_THEME : CURRENT_THEME}>
      <TrackReport
        name="通用对话框"
        event={TrackEventType.Expose}
        enabled={isOpen}
        extra={{ dialog_type: options.type ?? null }}
      >
        <DialogFrame
          isOpen={isOpen}
          onDismiss={() => cancelDialog(options)}
          dismissable={options.dismissable}
          label={title}
          contentKey={contentKey}
          style={[
            styles.dialog,
            styles[`${type}Dialog`],
            isDark && styles.dialogDark,
            options.style,
          ]}
        >
          {title && (
            <Text
              accessibilityRole="header"
              style={[
                styles.title,
                !content && styles.titleAlone,
                isDark && styles.titleDark,
                options.titleStyle,
              ]}
            >
              {title}
            </Text>
          )}
          {content && (
            <ScrollViewExt
              key={contentKey}
              nestedScrollEnabled
              style={[
                styles.contentContainer,
                isDark && styles.contentContainerDark,
                { maxHeight },
              ]}
              contentContainerStyle={[styles.scrollContent, isDark && styles.scrollContentDark]}
            >
              {typeof content === 'string' ? (
                <Text style={[styles.content, isDark && styles.contentDark]}>{content}</Text>
              ) : (
                content
              )}
            </ScrollViewExt>
          )}
          {buttons.length > 0 && (
            <View style={[styles.actionBar, isDark && styles.actionBarDark]}>
              {buttons.map((button, index) => (
                <Fragment key={button.key}>
                  {index > 0 && (
                    <View style={[styles.actionDividerV, isDark && styles.actionDividerVDark]} />
                  )}
                  {button}
                </Fragment>
              ))}
            </View>
          )}
        </DialogFrame>
      </TrackReport>
    </ThemeProvider>
  );
}
