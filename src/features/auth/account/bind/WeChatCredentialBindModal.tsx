import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import type { CurrentUser } from '@/shared/account/session';
import { TrackEventType } from '@/shared/analytics/events';
import { FN_NOOP } from '@/shared/util/timing';
import { FullscreenLayer } from '@/ui/overlays/FullscreenLayer';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { isCompleteCode } from '../../form-kit/credentialChecks';
import { useFieldOrder } from '../../form-kit/useFieldOrder';
import { VerificationCodeRow } from '../../form-kit/VerificationCodeRow';
import { styles } from '../accountStyles';
import { FullscreenEditor } from '../editors/FullscreenEditor';
import { useEditorSubmit } from '../editors/useEditorSubmit';
import type { BindableCredential } from './credentials';
import { useCredentialBind } from './useCredentialBind';

type BindFormProps<Account> = {
  credential: BindableCredential<Account>;
  initialAccount: Account;
  onCancel: () => void;
};

type WeChatCredentialBindModalProps<Account> = BindFormProps<Account> & {
  visible: boolean;
  /** Called after the binding has succeeded. Has to close the editor. */
  onSuccess: (user: CurrentUser) => unknown;
};

/** Lets the user bind a phone number or an e-mail address with a verification code. */
export function WeChatCredentialBindModal<Account>({
  visible,
  onSuccess,
  ...formProps
}: WeChatCredentialBindModalProps<Account>) {
  const binding = useCredentialBind(formProps.credential, onSuccess);
  // A tapped notification can open another page. The typed text stays until the user returns.
  const isSuspended = !useIsFocused();
  return (
    <TrackReport
      name={`凭证绑定弹框:${formProps.credential.kind}`}
      event={TrackEventType.Expose}
      enabled={visible}
    >
      <FullscreenLayer visible={visible} isSuspended={isSuspended} onBack={formProps.onCancel}>
        <BindForm {...formProps} binding={binding} isSuspended={isSuspended} />
      </FullscreenLayer>
    </TrackReport>
  );
}

function BindForm<Account>({
  credential,
  initialAccount,
  onCancel,
  binding,
  isSuspended,
}: BindFormProps<Account> & {
  binding: ReturnType<typeof useCredentialBind<Account>>;
  isSuspended: boolean;
}) {
  const [account, setAccount] = useState(initialAccount);
  const [verificationCode, setVerificationCode] = useState('');
  const submission = useEditorSubmit({
    isComplete: credential.isValid(account) && isCompleteCode(verificationCode),
    onConfirm: () => binding.handleBindConfirm(account, verificationCode),
  });
  const text = credential.readText(account);
  const isTyped = text !== '' && text !== credential.readText(initialAccount);
  // Disables the back key while going back would discard typed text.
  useBackKey(!isSuspended && (isTyped || verificationCode !== ''), FN_NOOP);
  const [accountEnterKey, codeEnterKey] = useFieldOrder(2, submission.submit);
  return (
    <FullscreenEditor
      title={credential.title}
      typedText={`${text} ${verificationCode}`}
      submission={submission}
      onCancel={onCancel}
    >
      {credential.renderFields(account, setAccount, accountEnterKey)}
      <View style={styles.divider} />
      <VerificationCodeRow
        variant="modal"
        value={verificationCode}
        onChangeText={setVerificationCode}
        sendCodeLabel={binding.sendCodeLabel}
        isSendDisabled={binding.isSendDisabled}
        onSendCode={() => binding.handleSendCode({ bodyParams: account })}
        enterKey={codeEnterKey}
      />
    </FullscreenEditor>
  );
}
