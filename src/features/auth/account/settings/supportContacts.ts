import { Linking } from 'react-native';
import { sharedConfig } from '@/shared/config/settings';
import { trimText } from '@/shared/util/text';
import { copyWithNotice } from '@/ui/overlays/toast/copyWithNotice';

export const SUPPORT_QQ = trimText(process.env.EXPO_PUBLIC_SUPPORT_QQ) || '0000000000';
export const SUPPORT_WECHAT = trimText(process.env.EXPO_PUBLIC_SUPPORT_WECHAT) || 'lumo-support';

export async function emailSupport(): Promise<void> {
  const { supportEmail } = sharedConfig;
  try {
    await Linking.openURL(`mailto:${supportEmail}`);
  } catch {
    await copyWithNotice(supportEmail); // without a mail app, the user needs the address
  }
}
