import { Text } from 'react-native';
import { isTrimmedEmpty } from '@/shared/util/text';
import { styles } from '../accountStyles';
import { SettingValue, WeChatSettingRow } from './WeChatSettingRow';

type CredentialRowProps = {
  label: string;
  credential: string | null | undefined;
  /** 1 if the credential is verified. */
  verified: number | undefined;
  onBind: () => void;
  isLast?: boolean;
};

/** Shows a phone number or an e-mail address, which can't be changed once it is verified. */
export function CredentialRow({ label, credential, verified, onBind, isLast }: CredentialRowProps) {
  const isMissing = isTrimmedEmpty(credential);
  const isVerified = !isMissing && verified === 1;
  return (
    <WeChatSettingRow
      label={label}
      valueNode={
        <>
          <SettingValue value={credential} />
          {!isMissing && !isVerified && <Text style={styles.unverified}>未验证</Text>}
        </>
      }
      onPress={isVerified ? undefined : onBind}
      isLast={isLast}
    />
  );
}
