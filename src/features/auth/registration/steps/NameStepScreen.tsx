import { useState } from 'react';
import { T } from '@/shared/i18n/translate';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { RegistrationLayout } from '../RegistrationLayout';
import { useRegistrationStore } from '../useRegistrationStore';

export function NameStepScreen() {
  const { registInfo, setField } = useRegistrationStore();
  const [text, setText] = useState(registInfo.chinese_name ?? '');
  const name = text.trim();
  return (
    <RegistrationLayout
      title="姓名"
      description="填写真实姓名有助于在占卜中与自然建立更准确的连结。"
      registField="chinese_name"
      onNext={() => setField('chinese_name', name)}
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
      />
    </RegistrationLayout>
  );
}
