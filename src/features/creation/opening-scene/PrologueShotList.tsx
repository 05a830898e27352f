import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCaptureWork } from '@/features/creation-kit/session/CaptureWorkProvider';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import type { CreationAiSourceDraft } from '@/shared/creation/ai-source-text';
import { useNewest } from '@/ui/hooks/useNewest';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { AddEntryButton } from './AddEntryButton';
import { LockedPrologueShot } from './LockedPrologueShot';
import { PrologueShot } from './PrologueShot';
import { moveDescriptionsUp } from './pickShotImage';
import {
  ensurePrologueEditContents,
  isPrologueShotItem,
  makePrologueShotItem,
  PROLOGUE_SCENE_CONFIG,
  type PrologueEditorScene,
  type PrologueShotItem,
} from './prologueShots';

type PrologueShotListProps = {
  scene: PrologueEditorScene;
  contents?: ContentItem[];
  onChange: (contents: ContentItem[]) => void;
  speakerNames: readonly string[];
  /** Returns the draft's texts, on which a suggested image description is based. */
  getAiSourceDraft: () => CreationAiSourceDraft;
  disabled: boolean;
};

/** Edits the shots of an opening. An empty opening shows one empty shot. */
export function PrologueShotList({
  scene,
  contents,
  onChange,
  speakerNames,
  disabled,
  getAiSourceDraft,
}: PrologueShotListProps) {
  const { defaultType, allowedTypes } = PROLOGUE_SCENE_CONFIG[scene];
  const captureWork = useCaptureWork();
  const shown = ensurePrologueEditContents(contents, defaultType);
  const newest = useNewest({ shown, onChange });
  const changeShot = useCallback((changed: PrologueShotItem, index: number) => {
    const { shown, onChange } = newest.current;
    onChange(shown.map((item, i) => (i === index ? changed : item)));
  }, []);
  const removeShot = useCallback(
    (index: number) => {
      const { shown, onChange } = newest.current;
      const rest = shown.filter((_, i) => i !== index);
      if (allowedTypes.includes(ContentItemType.Image)) {
        moveDescriptionsUp(index, shown.length, captureWork);
      }
      onChange(ensurePrologueEditContents(rest, defaultType));
    },
    [defaultType, allowedTypes, captureWork],
  );

  return (
    <View style={styles.list}>
      {shown.map((item, index) => {
        const card = { index, disabled, onRemove: removeShot };
        // biome-ignore-start lint/suspicious/noArrayIndexKey: two shots can be equal
        return isPrologueShotItem(item) ? (
          <PrologueShot
            key={index}
            {...card}
            getAiSourceDraft={getAiSourceDraft}
            item={item}
            scene={scene}
            speakerNames={speakerNames}
            onChange={changeShot}
          />
        ) : (
          <LockedPrologueShot key={index} {...card} item={item} />
        );
        // biome-ignore-end lint/suspicious/noArrayIndexKey: two shots can be equal
      })}
      <AddEntryButton
        label="添加镜头 +"
        accessibilityLabel="添加镜头"
        disabled={disabled}
        onPress={() => onChange([...shown, makePrologueShotItem({ type: defaultType })])}
      />
      {/* Keeps a double tap from also removing the next shot, which moves up under the finger. */}
      <DoubleTapShield key={shown.length} />
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: 8 } });
