import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { PressableExt } from '@/ui/controls/PressableExt';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { useTheme } from '@/ui/theme/useTheme';
import type { DraftSource } from '../session/captureOpening';
import { findOffer, type UnsavedOffer } from '../stores/draftTexts';
import { creationFormSharedStyles } from './creationFormSharedStyles';

type UnsavedLineViewProps = {
  offer: UnsavedOffer;
  /** Disables the button and keeps the current offer, for example during a save. */
  disabled: boolean;
  discardUnsaved: () => void;
  restoreDiscarded: () => void;
};

/**
 * Offers to discard unsaved text, or to restore a discarded text. Place this row inside the
 * scrolling part of a form, at the top. Above the scrolling part, it would take up space while the
 * keyboard is open.
 */
export function UnsavedLineView({
  offer: offerNow,
  disabled,
  discardUnsaved,
  restoreDiscarded,
}: UnsavedLineViewProps) {
  const { colors } = useTheme();
  // Keeps the current offer during a save, because a new offer could disappear again when the save
  // succeeds.
  const [offer, setOffer] = useState(disabled ? null : offerNow);
  useEffect(() => {
    if (disabled) return;
    const timer = setTimeout(() => setOffer(offerNow));
    return () => clearTimeout(timer);
  }, [offerNow, disabled]);
  // Once shown, the row keeps its height, so that the form doesn't jump while the user types.
  const hasBeenShown = useRef(false);
  hasBeenShown.current ||= offer !== null;
  if (!offer) return hasBeenShown.current && <View style={styles.row} />;

  const { text, label, name, act } = {
    discardUnsaved: {
      text: '已恢复上次未保存的内容',
      label: '放弃',
      name: '放弃未保存的内容',
      act: discardUnsaved,
    },
    restoreDiscarded: {
      text: '已放弃',
      label: '恢复',
      name: '恢复放弃的内容',
      act: restoreDiscarded,
    },
  }[offer];
  const { toolBtnText, toolBtnTextMuted } = creationFormSharedStyles;
  return (
    <View style={styles.row}>
      <Text numberOfLines={1} style={[styles.text, { color: colors.textSecondaryOnLight }]}>
        {text}
      </Text>
      <View>
        <PressableExt
          accessibilityLabel={name}
          disabled={disabled}
          onPress={act}
          style={styles.action}
        >
          <Text style={disabled ? toolBtnTextMuted : toolBtnText}>{label}</Text>
        </PressableExt>
        {/* Prevents the second tap of a double tap from undoing the first one. */}
        <DoubleTapShield key={label} />
      </View>
    </View>
  );
}

/** The `UnsavedLineView` for the work that is open in a draft store. */
export function UnsavedLine({ store, disabled }: { store: DraftSource; disabled: boolean }) {
  const offer = useStore(store, findOffer);
  const { discardUnsaved, restoreDiscarded } = store.getState();
  return (
    <UnsavedLineView
      offer={offer}
      disabled={disabled}
      discardUnsaved={discardUnsaved}
      restoreDiscarded={restoreDiscarded}
    />
  );
}

const styles = StyleSheet.create({
  // The negative margins use the free space above the first section and part of the gap below.
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 44,
    marginTop: -12,
    marginBottom: -16,
  },
  text: { flex: 1, fontSize: 13, lineHeight: 20 },
  action: { minWidth: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
});
