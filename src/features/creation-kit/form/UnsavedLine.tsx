import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { AgentMode } from '@/shared/chat/sessions';
import { PressableExt } from '@/ui/controls/PressableExt';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { useTheme } from '@/ui/theme/useTheme';
import type { DraftSource } from '../session/captureOpening';
import { findOffer, type UnsavedOffer } from '../stores/createDraftShelf';
import { creationFormSharedStyles } from './creationFormSharedStyles';

type UnsavedLineViewProps = {
  offer: UnsavedOffer;
  /** What the work is called whose place this one has taken. */
  displacedName?: string;
  /** While something is sent. */
  disabled: boolean;
  discardUnsaved: () => void;
  restoreDiscarded: () => void;
};

/**
 * Tells of a text other than the one that is being typed, and brings it. Stands first among the
 * sections of a form (`scrollContent`), below the head of the page, and scrolls with them, so that it
 * takes no room beside the keyboard.
 */
export function UnsavedLineView({
  offer: offerNow,
  displacedName = '',
  disabled,
  discardUnsaved,
  restoreDiscarded,
}: UnsavedLineViewProps) {
  const { colors } = useTheme();
  // Follows a moment later, and not while something is sent: most of what is offered ends with a save.
  const [offer, setOffer] = useState(disabled ? null : offerNow);
  useEffect(() => {
    if (disabled) return;
    const timer = setTimeout(() => setOffer(offerNow));
    return () => clearTimeout(timer);
  }, [offerNow, disabled]);
  // It goes while somebody writes below, who would see the form jump.
  const hasPlace = useRef(false);
  hasPlace.current ||= offer !== null;
  if (!offer) return hasPlace.current && <View style={styles.row} />;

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
    restoreDisplaced: {
      text: `${displacedName}还没保存`,
      label: '换回',
      name: `换回${displacedName}`,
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
          accessibilityRole="button"
          accessibilityLabel={name}
          accessibilityState={{ disabled }}
          disabled={disabled}
          onPress={act}
          style={styles.action}
        >
          <Text style={disabled ? toolBtnTextMuted : toolBtnText}>{label}</Text>
        </PressableExt>
        {/* The second tap of a double tap would take the first one back. */}
        <DoubleTapShield key={label} />
      </View>
    </View>
  );
}

/** For the editor of a work. */
export function UnsavedLine({ store, disabled }: { store: DraftSource; disabled: boolean }) {
  const offer = useStore(store, findOffer);
  const isStory = useStore(store, ({ draft }) => draft.mode === AgentMode.Skit);
  const { discardUnsaved, restoreDiscarded } = store.getState();
  return (
    <UnsavedLineView
      offer={offer}
      displacedName={isStory ? '上一个剧本' : '上一个角色'}
      disabled={disabled}
      discardUnsaved={discardUnsaved}
      restoreDiscarded={restoreDiscarded}
    />
  );
}

const styles = StyleSheet.create({
  // Uses the space that is free above the first section, and less than sections keep between them.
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
