import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CreationAutoGenerateActions } from '@/features/creation/one-tap/CreationAutoGenerateActions';
import { ChipSingleSelectGroup } from '@/features/creation-kit/form/ChipSingleSelectGroup';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { useCaptureWork } from '@/features/creation-kit/session/CaptureWorkProvider';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import {
  requestContentScaleChange,
  resolveEffectiveContentScale,
} from '@/features/sessions/appearance/contentScale';
import {
  AgentMode,
  CONTENT_SCALE_LABELS,
  CONTENT_SCALE_UI_OPTIONS,
  type ContentScale,
} from '@/shared/chat/sessions';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { createSkitEdit } from '../createSkitEdit';

type ContentScaleSectionProps = {
  generateDisabled?: boolean;
  hideScale?: boolean;
};

const OPTIONS = CONTENT_SCALE_UI_OPTIONS.map((value) => ({
  value,
  label: CONTENT_SCALE_LABELS[value],
}));

const setContentScale = createSkitEdit(SkitDraftHelper.setContentScale);

/** The story's content scale, and the buttons that let the AI write the whole story. */
export const ContentScaleSection = memo(function ContentScaleSection({
  generateDisabled = false,
  hideScale = false,
}: ContentScaleSectionProps) {
  const captureWork = useCaptureWork();
  const selectedScale = useSkitCreateStore(({ draft }) =>
    resolveEffectiveContentScale(draft.profile.write_style?.content_scale),
  );
  const actions = <CreationAutoGenerateActions mode={AgentMode.Skit} disabled={generateDisabled} />;
  if (hideScale) return <View style={styles.actions}>{actions}</View>;

  const choose = (content_scale: ContentScale) => {
    // The user may open another story before confirming their age.
    const isSameWork = captureWork();
    requestContentScaleChange({
      selectedScale,
      content_scale,
      onChange: (scale) => isSameWork() && setContentScale(scale),
    });
  };
  return (
    <FormSection title="内容尺度" trailing={actions}>
      <ChipSingleSelectGroup
        options={OPTIONS}
        value={selectedScale}
        onChange={choose}
        trackName={null}
      />
    </FormSection>
  );
});

const styles = StyleSheet.create({ actions: { alignSelf: 'flex-end' } });
