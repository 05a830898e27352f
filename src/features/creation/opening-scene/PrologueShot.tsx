import { useNavigation } from 'expo-router';
import { memo } from 'react';
import { Text } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { useCaptureWork } from '@/features/creation-kit/session/CaptureWorkProvider';
import { CONTENT_ITEM_TYPE_META, ContentItemType } from '@/shared/chat/message-content';
import { ColorTone } from '@/shared/color-tone';
import type { CreationAiSourceDraft } from '@/shared/creation/ai-source-text';
import { CHARACTER_LIMITS } from '@/shared/creation/types';
import { cutText } from '@/shared/util/text';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { useNewest } from '@/ui/hooks/useNewest';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import { AmbientChips } from './AmbientChips';
import { ColorPaletteService } from './ColorPaletteService';
import { pickShotImage } from './pickShotImage';
import {
  changePrologueShotType,
  describePrologueShot,
  getPrologueItemSpeakerKey,
  getPrologueItemText,
  getPrologueTypeChipMeta,
  listPrologueTypeOptions,
  makePrologueShotItem,
  PROLOGUE_SCENE_CONFIG,
  PROLOGUE_SPEAKER_NARRATOR,
  PROLOGUE_SPEAKER_UNASSIGNED,
  type PrologueEditorScene,
  type PrologueShotItem,
} from './prologueShots';
import { ShotCard } from './ShotCard';
import { ShotChip } from './ShotChip';
import { ShotImageButton } from './ShotImageButton';
import { TransferShotFields } from './TransferShotFields';

type PrologueShotProps = {
  item: PrologueShotItem;
  index: number;
  scene: PrologueEditorScene;
  speakerNames: readonly string[];
  getAiSourceDraft: () => CreationAiSourceDraft;
  disabled: boolean;
  onChange: (item: PrologueShotItem, index: number) => void;
  onRemove: (index: number) => void;
};

const { purple, neutral } = ColorPaletteService.FIXED;
const NARRATOR_COLOR = { [PROLOGUE_SPEAKER_NARRATOR]: purple };
const CHIP_COLORS = { ...NARRATOR_COLOR, [PROLOGUE_SPEAKER_UNASSIGNED]: neutral };
const CHIP_OPACITIES = { [PROLOGUE_SPEAKER_UNASSIGNED]: '25%' };
const TEXT_GROWTH = { minHeight: 66, maxHeight: 264, lineHeight: 22 };

const SPEAKER_LABELS: Record<string, string> = {
  [PROLOGUE_SPEAKER_NARRATOR]: '旁白',
  [PROLOGUE_SPEAKER_UNASSIGNED]: '对白',
};

/** Edits one shot of an opening: its speaker, type and content. */
export const PrologueShot = memo(function PrologueShot(props: PrologueShotProps) {
  const { item, index, scene, speakerNames, disabled, onRemove } = props;
  const navigation = useNavigation();
  const captureWork = useCaptureWork();
  const newest = useNewest(props);
  const { allowedTypes, showAmbient } = PROLOGUE_SCENE_CONFIG[scene];
  const typeOptions = listPrologueTypeOptions(
    allowedTypes.filter((type) => type !== ContentItemType.Narrator),
  );
  const speakerKey = getPrologueItemSpeakerKey(item);
  const speakerLabel = SPEAKER_LABELS[speakerKey] ?? speakerKey;
  const shot = describePrologueShot(item);
  const textLength = getPrologueItemText(item).length;
  // An imported text can exceed the limit. It can then be shortened, but not extended.
  const maxLength = Math.max(CHARACTER_LIMITS.PROLOGUE_SHOT_MAX_LEN, textLength);

  // The shot may change while a menu or an image pick is open, so this edits the current shot.
  const replace = (make: (current: PrologueShotItem) => PrologueShotItem) =>
    newest.current.onChange(make(newest.current.item), index);
  const edit = (patch: Partial<typeof shot>) =>
    replace((current) => makePrologueShotItem({ ...describePrologueShot(current), ...patch }));

  const openSpeakerMenu = () =>
    actionSheet.show({
      tone: ColorTone.Dark,
      options: [
        {
          key: PROLOGUE_SPEAKER_NARRATOR,
          label: '旁白',
          labelColor: purple,
          onPress: () => edit({ type: ContentItemType.Narrator }),
        },
        ...[...new Set(speakerNames)].map((name) => ({
          key: name,
          label: name,
          labelColor: ColorPaletteService.resolveLabelColor({
            key: name,
            orderedKeys: speakerNames,
            fixed: NARRATOR_COLOR,
          }),
          onPress: () =>
            replace((current) => {
              const isNarrator = current.type === ContentItemType.Narrator;
              return makePrologueShotItem({
                ...describePrologueShot(current),
                type: isNarrator ? ContentItemType.Text : current.type,
                speaker: name,
              });
            }),
        })),
      ],
    });

  const openTypeMenu = () =>
    actionSheet.show({
      tone: ColorTone.Dark,
      options: typeOptions.map(({ type, label }) => ({
        key: type,
        label,
        onPress: () => replace((current) => changePrologueShotType(current, type, speakerNames[0])),
      })),
    });

  const pickImage = () =>
    pickShotImage({
      place: index,
      ai_source_draft: props.getAiSourceDraft(),
      captureWork,
      getShot: () => newest.current.item,
      isWanted: () => navigation.isFocused(),
      onPicked: (imageUrl) => edit({ imageUrl, speaker: shot.speaker ?? speakerNames[0] }),
    });

  const typeChip = getPrologueTypeChipMeta(item.type);
  const chips = (
    <>
      <ShotChip
        label={speakerLabel}
        accessibilityLabel={`发言者 ${speakerLabel}`}
        backgroundColor={ColorPaletteService.resolveChipBackground({
          key: speakerKey,
          orderedKeys: speakerNames,
          fixed: CHIP_COLORS,
          fixedOpacity: CHIP_OPACITIES,
        })}
        disabled={disabled}
        onPress={openSpeakerMenu}
      />
      {item.type !== ContentItemType.Narrator && typeOptions.length > 1 && (
        <ShotChip
          label={typeChip.label}
          accessibilityLabel={`消息类型 ${typeChip.label}`}
          icon={typeChip.icon}
          disabled={disabled}
          onPress={openTypeMenu}
        />
      )}
      {showAmbient && <AmbientChips disabled={disabled} />}
    </>
  );

  return (
    <ShotCard index={index} chips={chips} disabled={disabled} onRemove={onRemove}>
      {item.type === ContentItemType.Transfer ? (
        <TransferShotFields
          amount={shot.amount ?? 0}
          remark={shot.remark ?? ''}
          disabled={disabled}
          onChange={edit}
        />
      ) : item.type === ContentItemType.Image ? (
        <ShotImageButton address={item.value} disabled={disabled} onPress={pickImage} />
      ) : (
        <>
          <TextInputExt.Native
            multiline
            autoGrow={TEXT_GROWTH}
            value={item.value}
            onChangeText={(text) => edit({ text: cutText(text, maxLength) })}
            placeholder={CONTENT_ITEM_TYPE_META[item.type].placeholder}
            maxLength={maxLength}
            editable={!disabled}
            accessibilityLabel={`镜头${index + 1}正文`}
            style={creationFormSharedStyles.textArea}
          />
          <Text style={creationFormSharedStyles.charCount}>
            {textLength}/{CHARACTER_LIMITS.PROLOGUE_SHOT_MAX_LEN}
          </Text>
        </>
      )}
    </ShotCard>
  );
});
