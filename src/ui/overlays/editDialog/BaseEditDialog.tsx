import { type ReactElement, useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { TrackEventType } from '@/shared/analytics/events';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { useTheme } from '@/ui/theme/useTheme';
import { DialogButton } from '../DialogButton';
import { FormDialogFrame } from '../FormDialogFrame';
import { OverlayPortal } from '../OverlayPortal';
import { useExitTransition } from '../useExitTransition';

export type EditDialogBodyState<Value> = {
  value: Value;
  setValue: (value: Value) => void;
  /** The error of the last attempt to save. */
  error?: string;
  setError: (error: string | undefined) => void;
  isSubmitting: boolean;
  /** Does the same as the confirm button, for the Enter key of a single-line field. */
  submit: () => void;
};

type BaseEditDialogProps<Value> = {
  visible: boolean;
  /** Hides the dialog but keeps the edited value. */
  isSuspended?: boolean;
  title: string;
  /** A smaller text after the title. */
  titleHint?: string;
  /** The value that the dialog starts with each time it opens. */
  initialValue: Value;
  /**
   * Saves the value. The parent component closes the dialog on success. If saving fails, `children`
   * gets the error, unless the session has ended.
   */
  onConfirm: (value: Value) => Promise<unknown>;
  onCancel: () => void;
  confirmText?: string;
  cancelText?: string;
  showTitle?: boolean;
  layout?: 'default' | 'wide';
  children: (state: EditDialogBodyState<Value>) => ReactElement;
  isDisabled?: (value: Value, isSubmitting: boolean) => boolean;
  /** Whether the dialog covers the whole screen instead of its parent. */
  usePortal?: boolean;
};

export function BaseEditDialog<Value>({ visible, ...props }: BaseEditDialogProps<Value>) {
  const { rendered, isOpen, layerKey } = useExitTransition(visible || null);
  return rendered && <OpenEditDialog key={layerKey} {...props} isOpen={isOpen} />;
}

/**
 * One opening of the dialog. On a slow connection, the user may close the dialog, open it again and
 * save another value before the first save ends.
 */
function OpenEditDialog<Value>({
  isOpen,
  isSuspended = false,
  title,
  titleHint,
  initialValue,
  onConfirm,
  onCancel,
  confirmText = '确定',
  cancelText = '取消',
  showTitle = true,
  layout = 'default',
  children,
  isDisabled = (_value, isBusy) => isBusy,
  usePortal = false,
}: Omit<BaseEditDialogProps<Value>, 'visible'> & { isOpen: boolean }) {
  const { colors } = useTheme();
  const window = useWindowDimensions();
  const isMounted = useIsMounted();
  const guard = usePressGuard();
  const [isSubmitting, setIsSubmitting] = useState(false);
  const [error, setError] = useState<string>();
  const [value, setValue] = useState(initialValue);
  // The value to save. On a busy phone, the user can confirm before the last change is rendered.
  const newestValue = useRef(value);
  newestValue.current = value;

  const save = async () => {
    setIsSubmitting(true);
    try {
      await onConfirm(newestValue.current);
    } catch (failure) {
      if (!isSignedOutError(failure)) {
        setError((failure instanceof Error && failure.message) || 'Failed to save');
      } else if (isMounted()) onCancel();
    }
    setIsSubmitting(false);
  };
  const confirm = () => void guard(save);

  if (isSuspended) return null;
  const dialog = (
    <FormDialogFrame
      isOpen={isOpen}
      onDismiss={onCancel}
      label={title}
      title={
        showTitle && (
          <>
            {title}
            {titleHint && (
              <Text style={[styles.titleHint, { color: colors.textSecondaryOnLight }]}>
                {` ${titleHint}`}
              </Text>
            )}
          </>
        )
      }
      titleStyle={[styles.title, layout === 'wide' && styles.wideTitle]}
      style={
        // Rounded down, because a fractional width could make the card grids inside drop a column.
        layout === 'wide' && [styles.wide, { width: Math.floor(window.width * 0.92) }]
      }
      bodyStyle={layout === 'wide' && { paddingHorizontal: 12, maxHeight: window.height * 0.55 }}
      actions={
        <>
          <DialogButton
            label={cancelText}
            textColor={colors.textSecondaryOnLight}
            labelStyle={styles.actionLabel}
            disabled={isSubmitting}
            onPress={onCancel}
          />
          <DialogButton
            label={confirmText}
            labelStyle={styles.actionLabel}
            disabled={isDisabled(value, isSubmitting)}
            loading={isSubmitting}
            onPress={confirm}
          />
        </>
      }
    >
      {children({
        value,
        setValue: (newValue) => {
          newestValue.current = newValue;
          setValue(newValue);
        },
        error,
        setError,
        isSubmitting,
        submit: () => {
          if (!isDisabled(newestValue.current, isSubmitting)) confirm();
        },
      })}
    </FormDialogFrame>
  );

  return (
    <TrackReport name={`编辑弹框:${title}`} event={TrackEventType.Expose} enabled={isOpen}>
      {usePortal ? <OverlayPortal>{dialog}</OverlayPortal> : dialog}
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  wide: { alignSelf: 'center', maxWidth: 520, marginHorizontal: 0 },
  title: { opacity: 0.8 },
  wideTitle: { paddingHorizontal: 12 },
  titleHint: { fontSize: 14 },
  actionLabel: { fontSize: 16 },
});
