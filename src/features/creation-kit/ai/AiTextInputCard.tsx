import { FormSection } from '../form/FormSection';
import { CreationAiFormTextArea, type CreationAiFormTextAreaProps } from './CreationAiFormTextArea';

type AiTextInputCardProps = Pick<
  CreationAiFormTextAreaProps,
  'placeholder' | 'onChangeText' | 'scene' | 'getExpandContext' | 'getDraftText'
> & { title: string; value?: string | null; maxLen: number };

export function AiTextInputCard({ title, value, maxLen, ...field }: AiTextInputCardProps) {
  return (
    <FormSection title={title}>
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
