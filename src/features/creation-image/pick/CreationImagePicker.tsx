import { useNavigation } from 'expo-router';
import { StyleSheet } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationAiSourceDraft } from '@/shared/creation/ai-source-text';
import { trimText } from '@/shared/util/text';
import {
  CreationImageCropMode,
  type CreationImagePickRequest,
  type CreationImagePickResult,
} from '../types';
import { CreationImagePickerEmptyCard } from './CreationImagePickerEmptyCard';
import { CreationImagePickerFilledCard } from './CreationImagePickerFilledCard';
import {
  EMPTY_SILHOUETTE_ASPECT,
  EMPTY_SILHOUETTE_WIDTH_RATIO,
  IMAGE_PICKER_CARD_ASPECT,
  IMAGE_PICKER_STAGE_WIDTH_RATIO,
  type ImagePickerLayout,
} from './imagePickerLayout';
import { showCreationImagePickMenu } from './showCreationImagePickMenu';

type CreationImagePickerProps = {
  imageUrl?: string | null;
  emptyTitle: string;
  emptyHint: string;
  emptyActionLabel: string;
  /** The label of the empty card for screen readers. */
  accessibilityLabel: string;
  trackName: string;
  onPicked: (result: CreationImagePickResult) => void;
  successMessage?: string;
  scene_type: MediaSceneType;
  cropMode?: CreationImageCropMode;
  layout?: ImagePickerLayout;
  disabled?: boolean;
  showClear?: boolean;
  onClear?: () => void;
  getAiSourceDraft?: () => CreationAiSourceDraft;
  captureWork?: CreationImagePickRequest['captureWork'];
};

export function resolveCropModeByScene(scene: MediaSceneType): CreationImageCropMode {
  return scene === MediaSceneType.Standing
    ? CreationImageCropMode.Full
    : CreationImageCropMode.ImageOnly;
}

/** A card in a form that shows an image and lets the user pick or change it. */
export function CreationImagePicker({
  imageUrl,
  emptyTitle,
  emptyHint,
  emptyActionLabel,
  accessibilityLabel,
  trackName,
  onPicked,
  successMessage,
  scene_type,
  cropMode = resolveCropModeByScene(scene_type),
  layout = 'stage',
  disabled = false,
  showClear = false,
  onClear,
  getAiSourceDraft,
  captureWork,
}: CreationImagePickerProps) {
  const navigation = useNavigation();
  const address = trimText(imageUrl);
  const openMenu = () =>
    showCreationImagePickMenu({
      cropMode,
      scene_type,
      onPicked,
      captureWork,
      successMessage,
      ai_source_draft: getAiSourceDraft?.(),
      current_image_url: address || null,
      isWanted: () => navigation.isFocused(),
    });

  return (
    <TrackReport name={trackName} event={[TrackEventType.Expose, TrackEventType.Click]}>
      {address ? (
        <CreationImagePickerFilledCard
          imageUrl={address}
          emptyTitle={emptyTitle}
          trackName={trackName}
          disabled={disabled}
          showClear={showClear}
          onClear={onClear}
          onChangePress={openMenu}
          cardStyle={layout === 'fill' ? styles.fill : styles.filledStage}
        />
      ) : (
        <CreationImagePickerEmptyCard
          scene_type={scene_type}
          title={emptyTitle}
          hint={emptyHint}
          actionLabel={emptyActionLabel}
          accessibilityLabel={accessibilityLabel}
          disabled={disabled}
          onPress={openMenu}
          cardStyle={layout === 'fill' ? styles.fill : styles.emptyStage}
        />
      )}
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  fill: { width: '100%', aspectRatio: IMAGE_PICKER_CARD_ASPECT, borderRadius: 14 },
  filledStage: {
    alignSelf: 'center',
    width: `${IMAGE_PICKER_STAGE_WIDTH_RATIO * 100}%`,
    aspectRatio: IMAGE_PICKER_CARD_ASPECT,
    borderRadius: 20,
  },
  emptyStage: {
    alignSelf: 'center',
    width: `${EMPTY_SILHOUETTE_WIDTH_RATIO * 100}%`,
    aspectRatio: EMPTY_SILHOUETTE_ASPECT,
    borderRadius: 20,
  },
});
