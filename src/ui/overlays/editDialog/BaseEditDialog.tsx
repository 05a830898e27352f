import { type ReactElement, useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { isSignedOutError } from '@/platform/server/ApiClientError';
import { TrackEventType } from '@/shared/analytics/events';
import { useNewest } from '@/ui/hooks/useNewest';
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

export function BaseEditDialog<Value>({
  visible,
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
}: BaseEditDialogProps<Value>) {
  const { colors } = useTheme();
  const window = useWindowDimensions();
  const { rendered, isOpen, opening } = useExitTransition(visible || null);
  const newestOpening = useNewest(opening);
  // The numbers of the openings whose save is still running. On a slow connection, the user may
  // close the dialog, open it again and save another value before the first save ends.
  const [submitting, setSubmitting] = useState<readonly number[]>([]);
  const isSubmitting = submitting.includes(opening);
  const [edit, setEdit] = useState<Edit<Value>>({ opening, value: initialValue });
  if (edit.opening !== opening) setEdit({ opening, value: initialValue });
  // The value to save. On a busy phone, the user can confirm before the last change is rendered.
  const newestValue = useRef(edit.value);
  newestValue.current = edit.value;

  const savingOpening = useRef(-1);
  const confirm = async () => {
    if (savingOpening.current === edit.opening) return;
    savingOpening.current = edit.opening;
    setSubmitting((openings) => [...openings, edit.opening]);
    try {
      await onConfirm(newestValue.current);
    } catch (failure) {
      if (isSignedOutError(failure)) {
        if (newestOpening.current === edit.opening) onCancel();
        return;
      }
      const error = (failure instanceof Error && failure.message) || 'Failed to save';
      setEdit((now) => (now.opening === edit.opening ? { ...now, error } : now));
    } finally {
      if (savingOpening.current === edit.opening) savingOpening.current = -1;
      setSubmitting((openings) => openings.filter((opening) => opening !== edit.opening));
    }
  };

  if (!rendered || isSuspended) return null;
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
            disabled={isDisabled(edit.value, isSubmitting)}
            loading={isSubmitting}
            onPress={() => void confirm()}
          />
        </>
      }
    >
      {children({
        value: edit.value,
        setValue: (value) => {
          newestValue.current = value;
          setEdit((now) => ({ ...now, value }));
        },
        error: edit.error,
        setError: (error) => setEdit((now) => ({ ...now, error })),
        isSubmitting,
        submit: () => {
          if (!isDisabled(newestValue.current, isSubmitting)) void confirm();
        },
      })}
    </FormDialogFrame>
  );

  return (
    <TrackReport name={`编辑弹框:${title}`} event={TrackEventType.Expose} enabled={visible}>
      {usePortal ? <OverlayPortal>{dialog}</OverlayPortal> : dialog}
    </TrackReport>
  );
}

/**
 * The edited value, which belongs to one opening of the dialog. The next opening starts with the
 * initial value.
 */
type Edit<Value> = { opening: number; value: Value; error?: string };

const styles = StyleSheet.create({
  wide: { alignSelf: 'center', maxWidth: 520, marginHorizontal: 0 },
  title: { opacity: 0.8 },
  wideTitle: { paddingHorizontal: 12 },
  titleHint: { fontSize: 14 },
  actionLabel: { fontSize: 16 },
});
