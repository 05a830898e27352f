import { useNavigation } from 'expo-router';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { forgetUser } from '@/platform/session/userScopedStores';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { useSubmit } from '../../form-kit/useSubmit';
import { ActionRow } from './ActionRow';
import { deleteUserAccount } from './deleteUserAccount';

export function DeleteAccountButton() {
  const { isSubmitting, submit } = useSubmit();
  const navigation = useNavigation();

  const deleteAccount = () =>
    submit({
      request: deleteUserAccount,
      failureText: '删除账户失败',
      onSuccess: () => {
        message.success('账户已删除');
        forgetUser();
        return UserAuthService.logout({ shouldRedirect: navigation.isFocused() });
      },
    });

  const handleDeleteAccount = () =>
    dialog.error({
      title: '删除账户',
      content: '确定要删除账户吗？此操作无法撤销。所有数据包括聊天记录和订单等将被永久删除。',
      confirmText: '删除',
      countdownSeconds: 3,
      showCancel: true,
      buttonOrder: 'confirm-left',
      dismissBeforeConfirm: true,
      onConfirm: deleteAccount,
    });

  return (
    <ActionRow label="删除账户" isDestructive isBusy={isSubmitting} onPress={handleDeleteAccount} />
  );
}
