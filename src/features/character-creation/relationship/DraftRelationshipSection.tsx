import { Fragment, memo, useEffect, useRef, useState } from 'react';
import { type ScrollViewInstance, StyleSheet, Text } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { DraftInputDialog } from '@/features/creation-kit/form/DraftInputDialog';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ContactRelationship } from '@/shared/chat/relationship';
import { ColorTone } from '@/shared/color-tone';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import type { CharacterDraftRelationship } from '@/shared/creation/types';
import { FN_NOOP } from '@/shared/util/timing';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { useNewest } from '@/ui/hooks/useNewest';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import type { ActionSheetOption } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { changeStages, readRelationship, type StageChange } from './relationshipStages';

type DraftRelationshipSectionProps = {
  relationship: CharacterDraftRelationship | undefined;
  onPatchDraft: (patch: CharacterDraftPatch) => void;
  disabled?: boolean;
};

/** The stage whose name the dialog edits, or a new stage if `stage` is missing. */
type Target = { stage?: string };

/** Edits the stages of the character's relationship with the user and selects the initial one. */
export const DraftRelationshipSection = memo(function DraftRelationshipSection({
  relationship,
  onPatchDraft,
  disabled = false,
}: DraftRelationshipSectionProps) {
  const { colors } = useTheme();
  const [target, setTarget] = useState<Target | null>(null);
  const closeMenu = useRef(FN_NOOP);
  // Closes the menu when the form reloads because the draft was changed elsewhere. Otherwise, the
  // menu would overwrite the new stages with the old ones.
  useEffect(() => () => closeMenu.current(), []);
  const scrollView = useRef<ScrollViewInstance>(null);
  const hasAdded = useRef(false);

  const current = readRelationship(relationship);
  const newest = useNewest(current);
  const stages = ContactRelationship.extractStageOrder(current.thresholds);

  const applyChange = (change: StageChange) => {
    try {
      const changed = changeStages(newest.current, change);
      if (changed === newest.current) return;
      hasAdded.current = change.kind === 'add';
      onPatchDraft({ relationship: changed });
    } catch (refusal) {
      if (refusal instanceof Error) message.info(refusal.message);
    }
  };
  const openMenu = (stage: string, index: number) => {
    const rows: (ActionSheetOption | false)[] = [
      { label: '修改', icon: 'pencil-outline', onPress: () => setTarget({ stage }) },
      {
        label: '删除',
        icon: 'delete-outline',
        destructive: true,
        onPress: () => applyChange({ kind: 'remove', stage }),
      },
      index > 0 && {
        label: '左移',
        icon: 'arrow-left',
        onPress: () => applyChange({ kind: 'move', stage, by: -1 }),
      },
      index < stages.length - 1 && {
        label: '右移',
        icon: 'arrow-right',
        onPress: () => applyChange({ kind: 'move', stage, by: 1 }),
      },
    ];
    const options = rows.filter((row) => row !== false);
    closeMenu.current = actionSheet.show({ tone: ColorTone.Dark, options });
  };
  const confirmName = (name: string) => {
    setTarget(null);
    const stage = target?.stage;
    applyChange(stage === undefined ? { kind: 'add', name } : { kind: 'rename', stage, name });
  };

  return (
    <>
      <ScrollViewExt
        ref={scrollView}
        horizontal
        // Scrolls to a new stage, which is added at the end.
        onContentSizeChange={() => {
          if (hasAdded.current) scrollView.current?.scrollToEnd();
          hasAdded.current = false;
        }}
        showsHorizontalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.row}
      >
        {stages.map((stage, index) => {
          const selected = stage === current.stage;
          return (
            <Fragment key={stage}>
              {index > 0 && <Icon name="chevron-right" size={16} color={colors.textMuted} />}
              <TrackReport name="切换关系阶段" event={TrackEventType.Click}>
                <PressableExt
                  accessibilityLabel={stage}
                  accessibilityState={{ selected }}
                  accessibilityHint="长按可修改、删除或调整顺序"
                  disabled={disabled}
                  hitSlop={{ top: 6, bottom: 6 }}
                  onPress={() => {
                    if (!selected) onPatchDraft({ relationship: { ...newest.current, stage } });
                  }}
                  onLongPress={() => openMenu(stage, index)}
                  style={[
                    creationFormSharedStyles.chip,
                    selected && creationFormSharedStyles.chipSelected,
                  ]}
                >
                  <Text
                    numberOfLines={1}
                    style={[
                      creationFormSharedStyles.chipText,
                      styles.name,
                      selected && creationFormSharedStyles.chipTextSelected,
                    ]}
                  >
                    {stage}
                  </Text>
                </PressableExt>
              </TrackReport>
            </Fragment>
          );
        })}
        <PressableExt
          accessibilityLabel="新增关系阶段"
          disabled={disabled}
          hitSlop={6}
          onPress={() => setTarget({})}
          style={[creationFormSharedStyles.chip, styles.add]}
        >
          <Icon name="plus" size={18} color={colors.textSecondaryOnLight} />
        </PressableExt>
      </ScrollViewExt>
      <DraftInputDialog
        visible={target !== null}
        title={target?.stage === undefined ? '新增关系阶段' : '修改关系阶段'}
        initialValue={target?.stage ?? ''}
        placeholder="如：朋友"
        label="关系阶段"
        allowEmpty={false}
        onConfirm={confirmName}
        onDismiss={() => setTarget(null)}
      />
    </>
  );
});

const styles = StyleSheet.create({
  // The padding of `row` leaves space for the chips' extended touch areas, which the list would
  // otherwise clip. This margin offsets that padding.
  scroll: { flexGrow: 0, marginVertical: -6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 6 },
  name: { maxWidth: 160 },
  add: { width: 32, paddingHorizontal: 0, marginLeft: 4 },
});
