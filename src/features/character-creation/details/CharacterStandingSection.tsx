import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CreationImagePicker } from '@/features/creation-image/pick/CreationImagePicker';
import { IMAGE_PICKER_STAGE_WIDTH_RATIO } from '@/features/creation-image/pick/imagePickerLayout';
import type { CreationImagePickResult } from '@/features/creation-image/types';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { useCaptureWork } from '@/features/creation-kit/session/CaptureWorkProvider';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationAiSourceDraft } from '@/shared/creation/ai-source-text';
import { applyPortraitUrlChange } from '@/shared/creation/draft-images';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import type { CharacterDraftUserFields } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { useTheme } from '@/ui/theme/useTheme';

type CharacterStandingSectionProps = {
  userFields: Pick<CharacterDraftUserFields, 'portrait_url' | 'avatar_url'>;
  onPatchDraft: (patch: CharacterDraftPatch) => void;
  getAiSourceDraft: () => CreationAiSourceDraft;
  disabled?: boolean;
};

/** The portrait of the character, with the avatar beside it. */
export const CharacterStandingSection = memo(function CharacterStandingSection({
  userFields,
  onPatchDraft,
  getAiSourceDraft,
  disabled = false,
}: CharacterStandingSectionProps) {
  const captureWork = useCaptureWork();
  const avatar = trimText(userFields.avatar_url);
  const portrait = trimText(userFields.portrait_url) || avatar;
  const setPortrait = ({ image_url, avatar_url }: CreationImagePickResult) =>
    onPatchDraft({ userFields: { ...applyPortraitUrlChange({}, image_url), avatar_url } });

  return (
    <FormSection title="角色形象" required>
      <View>
        <CreationImagePicker
          imageUrl={portrait}
          emptyTitle="角色形象"
          emptyHint="聊天及剧本中使用"
          emptyActionLabel="创造"
          accessibilityLabel="创造角色形象"
          trackName="角色形象入口"
          successMessage="已更新角色形象"
          scene_type={MediaSceneType.Standing}
          onPicked={setPortrait}
          getAiSourceDraft={getAiSourceDraft}
          captureWork={captureWork}
          disabled={disabled}
        />
        {portrait !== '' && <AvatarBadge avatar={avatar || portrait} disabled={disabled} />}
      </View>
    </FormSection>
  );
});

function AvatarBadge({ avatar, disabled }: { avatar: string; disabled: boolean }) {
  const { colors } = useTheme();
  return (
    <View style={styles.badgePlace}>
      <TrackReport name="查看角色头像" event={TrackEventType.Click}>
        <PressableExt
          accessibilityRole="imagebutton"
          accessibilityLabel="查看头像"
          disabled={disabled}
          hitSlop={6}
          onPress={() => openImageGallery({ imageUrls: [avatar] })}
          style={[styles.badge, { backgroundColor: colors.surface }]}
        >
          {/* `source` shows a local file that hasn't been uploaded yet. */}
          <ImageExt
            uri={avatar}
            source={{ uri: avatar }}
            contentFit="cover"
            style={styles.picture}
          />
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const BADGE_SIZE = 56;
const BADGE_GAP = 8;

const styles = StyleSheet.create({
  // To the left of the portrait, which is horizontally centred.
  badgePlace: {
    position: 'absolute',
    top: 10,
    left: `${((1 - IMAGE_PICKER_STAGE_WIDTH_RATIO) / 2) * 100}%`,
    marginLeft: -(BADGE_SIZE + BADGE_GAP),
  },
  badge: {
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    borderWidth: 2,
    borderColor: 'rgba(255, 255, 255, 0.92)',
    borderRadius: 4,
  },
  picture: { width: '100%', height: '100%' },
});
