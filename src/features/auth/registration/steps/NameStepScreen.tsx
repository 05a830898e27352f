import { useState } from 'react';
import { T } from '@/shared/i18n/translate';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { NO_SPELL_CHECK } from '../../form-kit/fieldHints';
import { RegistrationLayout } from '../RegistrationLayout';
import { useRegistrationStore } from '../useRegistrationStore';

export function NameStepScreen() {
  const { registInfo, setField } = useRegistrationStore();
  const [text, setText] = useState(registInfo.chinese_name ?? '');
  const name = text.trim();
  const next = () => setField('chinese_name', name);
  return (
    <RegistrationLayout
      title="姓名"
      description="填写真实姓名有助于在占卜中与自然建立更准确的连结。"
      registField="chinese_name"
      onNext={next}
      nextButtonDisabled={name === ''}
    >
      <TextInputExt
        mode="outlined"
        label={T('中文名')}
        placeholder={T('输入您的中文名')}
        value={text}
        onChangeText={setText}
        maxLength={100}
        autoFocus
        {...NO_SPELL_CHECK}
        returnKeyType="next"
        onSubmitEditing={() => name !== '' && next()}
      />
    </RegistrationLayout>
  );
}
