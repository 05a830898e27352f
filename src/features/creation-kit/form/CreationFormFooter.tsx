import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type IoniconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { BadgeDot } from '@/ui/display/BadgeDot';
import { useBottomPadding } from '@/ui/navigation/systemButtons';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { useTheme } from '@/ui/theme/useTheme';
import { vs } from '@/ui/theme/visualScale';
import { CREATION_FORM_PAGE_PAD } from './creationFormSharedStyles';

type DraftButtonProps = {
  onDraftPress: () => void;
  draftLabel?: string;
  draftIcon?: IoniconName;
  draftLoading?: boolean;
  /** Shows a dot on the button. */
  hasUnsavedChanges?: boolean;
};

type CreationFormFooterProps = Partial<DraftButtonProps> & {
  primaryLabel: string;
  onPrimaryPress: () => void;
  primaryLoading?: boolean;
  primaryLoadingLabel?: string;
  primaryDisabled?: boolean;
  aboveActions?: ReactNode;
  belowActions?: ReactNode;
};

const EVENTS = [TrackEventType.Expose, TrackEventType.Click];

/** The footer of a creation form. The draft button is only shown with `onDraftPress`. */
export function CreationFormFooter({
  primaryLabel,
  onPrimaryPress,
  primaryLoading = false,
  primaryLoadingLabel = '处理中…',
  primaryDisabled = false,
  aboveActions,
  belowActions,
  onDraftPress,
  draftLoading,
  ...draftButton
}: CreationFormFooterProps) {
  const { colors } = useTheme();
  const paddingBottom = useBottomPadding(10);
  const isPrimaryOff = primaryLoading || primaryDisabled;
  return (
    <View
      style={[
        styles.bar,
        {
          borderTopColor: colors.divider,
          backgroundColor: colors.footerBg,
          paddingBottom,
        },
      ]}
    >
      {aboveActions}
      <View style={styles.buttons}>
        {onDraftPress && (
          <DraftButton
            {...draftButton}
            onDraftPress={onDraftPress}
            draftLoading={draftLoading}
            disabled={draftLoading || isPrimaryOff}
          />
        )}
        {/* When the label changes, the keys keep a late tap from triggering the new action. */}
        <TrackReport key={primaryLabel} name={primaryLabel} event={EVENTS}>
          <PressableExt
            accessibilityLabel={primaryLabel}
            accessibilityState={{ busy: primaryLoading }}
            disabled={isPrimaryOff}
            onPress={onPrimaryPress}
            style={({ pressed }) => [
              styles.primary,
              { backgroundColor: colors.primary },
              pressed && styles.pressed,
              isPrimaryOff && styles.primaryOff,
            ]}
          >
            <Text numberOfLines={1} style={styles.primaryText}>
              {primaryLoading ? primaryLoadingLabel : primaryLabel}
            </Text>
          </PressableExt>
        </TrackReport>
        <DoubleTapShield key={`shield-${primaryLabel}`} />
      </View>
      {belowActions}
    </View>
  );
}

function DraftButton({
  onDraftPress,
  draftLabel = '存草稿箱',
  draftIcon = 'archive-outline',
  draftLoading = false,
  hasUnsavedChanges = false,
  disabled,
}: DraftButtonProps & { disabled?: boolean }) {
  const { colors } = useTheme();
  return (
    <TrackReport name={draftLabel} event={EVENTS}>
      <PressableExt
        accessibilityLabel={draftLabel}
        accessibilityState={{ busy: draftLoading }}
        disabled={disabled}
        onPress={onDraftPress}
        style={({ pressed }) => [styles.draft, (pressed || disabled) && styles.pressed]}
      >
        <View aria-hidden>
          <Icon family="ionicons" name={draftIcon} size={vs(22)} />
          <BadgeDot
            visible={hasUnsavedChanges}
            style={[styles.dot, { borderColor: colors.footerBg }]}
          />
        </View>
        <Text numberOfLines={2} style={[styles.draftText, { color: colors.textSecondaryOnLight }]}>
          {draftLoading ? '处理中…' : draftLabel}
        </Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  bar: {
    gap: 10,
    paddingTop: 8,
    paddingHorizontal: CREATION_FORM_PAGE_PAD,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  draft: {
    minWidth: 64,
    maxWidth: 76,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
  },
  draftText: { fontSize: 11, lineHeight: 14, textAlign: 'center' },
  dot: { top: -2, right: -4, borderWidth: 1 },
  primary: {
    flex: 1,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 24,
  },
  primaryText: { fontSize: 16, fontWeight: '600', color: '#FFFFFF' },
  primaryOff: { opacity: 0.55 },
  pressed: { opacity: 0.6 },
});
