import { router } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { DevTools } from '@/features/dev-tools/DevTools';
import { useUserProfile } from '@/platform/user/useUserProfile';
import { PhoneCountryCode } from '@/shared/account/phone-countries';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { trimText } from '@/shared/util/text';
import { PageOpening } from '@/ui/chrome/PageOpening';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { styles } from '../accountStyles';
import { EMAIL_CREDENTIAL, PHONE_CREDENTIAL } from '../bind/credentials';
import { WeChatCredentialBindModal } from '../bind/WeChatCredentialBindModal';
import { EditType } from '../EditType';
import { AccountActions } from './AccountActions';
import { AccountSettingFooter } from './AccountSettingFooter';
import { CredentialRow } from './CredentialRow';
import { WeChatSettingRow } from './WeChatSettingRow';

/** The open editor. Each opening creates a new object, so that openings can be told apart. */
type Editing = { type: EditType };

export function AccountSettingScreen() {
  const { user, isLoading, applyBoundCredential } = useUserProfile();
  const [editing, setEditing] = useState<Editing | null>(null);
  if (isLoading && !user) return <PageOpening title="设置" loadingTip="加载中…" />;

  const editorProps = (type: EditType) => ({
    visible: editing?.type === type,
    onCancel: () => setEditing(null),
    onSuccess: async (updatedUser: Parameters<typeof applyBoundCredential>[0]) => {
      await applyBoundCredential(updatedUser);
      setEditing((open) => (open === editing ? null : open));
    },
  });

  return (
    <View style={styles.screen}>
      <ScreenHeader title={<DevTools.UnlockTitle title="设置" />} />
      <View style={styles.group}>
        <CredentialRow
          label="手机号"
          credential={user?.phone}
          verified={user?.phone_verified}
          onBind={() => setEditing({ type: EditType.PHONE })}
        />
        <CredentialRow
          label="邮箱"
          credential={user?.email}
          verified={user?.email_verified}
          onBind={() => setEditing({ type: EditType.EMAIL })}
          isLast
        />
      </View>
      <View style={styles.group}>
        {!UNSUPPORT_FEATURES.DIVINATION && (
          <WeChatSettingRow
            label="每日一卦"
            navOnly
            onPress={() => router.navigate('/divination-history')}
          />
        )}
        <WeChatSettingRow
          label="官方公告"
          navOnly
          onPress={() => router.navigate('/announcements')}
        />
        <WeChatSettingRow
          label="屏蔽列表"
          navOnly
          isLast
          onPress={() => router.navigate('/my-block-list')}
        />
      </View>
      <AccountActions />
      <AccountSettingFooter />

      <WeChatCredentialBindModal
        credential={PHONE_CREDENTIAL}
        initialAccount={{ countryCode: PhoneCountryCode.CN, phone: trimText(user?.phone) }}
        {...editorProps(EditType.PHONE)}
      />
      <WeChatCredentialBindModal
        credential={EMAIL_CREDENTIAL}
        initialAccount={{ email: trimText(user?.email) }}
        {...editorProps(EditType.EMAIL)}
      />
    </View>
  );
}
