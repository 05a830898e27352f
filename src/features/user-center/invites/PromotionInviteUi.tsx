import { copyText } from '@/platform/device/clipboard';
import type { InviteClaimResult, InviteProgress } from '@/shared/energy/invites';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { InviteRewardContent } from './InviteRewardContent';

export { PromotionInviteCode } from '@/shared/energy/invites';

type CodeToCopy = Pick<InviteProgress, 'invite_code' | 'energy_amount'>;
type LinkToCopy = Pick<InviteProgress, 'energy_amount'> & { invite_url: string };

export const PromotionInviteUi = {
  showClaimSuccess({ energy_amount }: Pick<InviteClaimResult, 'energy_amount'>): void {
    dialog.success({
      title: '🎉 领取成功',
      content: <InviteRewardContent energy_amount={energy_amount} />,
      confirmText: '好的',
    });
  },

  copyInviteLink({ invite_url, energy_amount }: LinkToCopy): Promise<void> {
    return PromotionInviteUi.copyWithHint({
      text: invite_url,
      title: '已复制邀请链接',
      content: `发给朋友打开安装后填写邀请码，双方均可得${energy_amount}能量奖励`,
    });
  },

  copyInviteCode({ invite_code, energy_amount }: CodeToCopy): Promise<void> {
    return PromotionInviteUi.copyWithHint({
      text: invite_code,
      title: '已复制邀请码',
      content: `发给朋友填入后，双方均可得${energy_amount}能量奖励`,
    });
  },

  /** Copies the text and then explains what it is for, or shows an error if copying fails. */
  async copyWithHint(hint: { text: string; title: string; content: string }): Promise<void> {
    const { text, title, content } = hint;
    try {
      await copyText(text);
    } catch {
      message.error('复制失败，请重试');
      return;
    }
    dialog.info({ title, content, confirmText: '知道了' });
  },
};
