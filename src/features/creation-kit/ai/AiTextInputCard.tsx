import { FormSection } from '../form/FormSection';
import { CreationAiFormTextArea, type CreationAiFormTextAreaProps } from './CreationAiFormTextArea';

type AiTextInputCardProps = Pick<
  CreationAiFormTextAreaProps,
  'placeholder' | 'onChangeText' | 'scene' | 'getExpandContext' | 'noteWork' | 'expandTrackName'
> & { title: string; required?: boolean; value?: string | null; maxLen: number };

/** A titled section that holds one long text. */
export function AiTextInputCard({
  title,
  required,
  value,
  maxLen,
  ...field
}: AiTextInputCardProps) {
  return (
    <FormSection title={title} required={required}>
      <CreationAiFormTextArea
        {...field}
        value={value ?? ''}
        maxLength={maxLen}
        fullscreenTitle={title}
        accessibilityLabel={title}
      />
    </FormSection>
  );
}
