import { useCaptureWork } from '../session/CaptureWorkProvider';
import {
  CreationAiExpandTextArea,
  type CreationAiExpandTextAreaProps,
} from './CreationAiExpandTextArea';
import { useCreationAiTextExpand } from './useCreationAiTextExpand';

type ExpandOptions = Parameters<typeof useCreationAiTextExpand>[0];

export type CreationAiFormTextAreaProps = Pick<
  CreationAiExpandTextAreaProps,
  | 'value'
  | 'onChangeText'
  | 'placeholder'
  | 'maxLength'
  | 'fullscreenTitle'
  | 'expandTrackName'
  | 'editable'
  | 'accessibilityLabel'
  | 'inputStyle'
  | 'style'
> &
  Pick<ExpandOptions, 'scene' | 'getExpandContext'> &
  Required<Pick<ExpandOptions, 'getDraftText'>>;

export function CreationAiFormTextArea({
  scene,
  getExpandContext,
  getDraftText,
  ...field
}: CreationAiFormTextAreaProps) {
  const { expand, expanding } = useCreationAiTextExpand({
    scene,
    getExpandContext,
    captureWork: useCaptureWork(),
    getDraftText,
    getSourceText: () => field.value,
    onExpanded: field.onChangeText,
    maxLength: field.maxLength,
  });
  return (
    <CreationAiExpandTextArea
      {...field}
      layout="form"
      onExpandPress={expand}
      expanding={expanding}
    />
  );
}
