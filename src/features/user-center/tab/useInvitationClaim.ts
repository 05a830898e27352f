import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { applyBalancesFrom } from '@/platform/energy/energyBalances';
import { createTypedDrafts } from '@/platform/session/createTypedDrafts';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { claimInvitation } from '../invites/claimInvitation';
import { PromotionInviteCode, PromotionInviteUi } from '../invites/PromotionInviteUi';

/** Keeps the typed code if the session expires. */
const drafts = createTypedDrafts({ text: '' });
const PLACE = 'invitation';
const setCode = (text: string) => drafts.write(PLACE, { text });

/** Handles the input of a friend's invitation code. */
export function useInvitationClaim() {
  const navigation = useNavigation();
  const guard = usePressGuard();
  const { text: code } = drafts.useDraft(PLACE);
  const [isClaiming, setIsClaiming] = useState(false);
  const [isClaimed, setIsClaimed] = useState(false);

  const send = async (invite_code: string) => {
    setIsClaiming(true);
    try {
      return await applyBalancesFrom(() => claimInvitation(invite_code));
    } catch {
      return null; // reported by `apiClient`, and the user can correct the code
    } finally {
      setIsClaiming(false);
    }
  };
  const claim = () =>
    guard(async () => {
      const invite_code = PromotionInviteCode.normalize(code);
      if (!invite_code) {
        message.info('请输入邀请码');
        return;
      }
      const result = await send(invite_code);
      if (!result) return;
      setCode('');
      setIsClaimed(true);
      if (navigation.isFocused()) PromotionInviteUi.showClaimSuccess(result);
    });

  return { code, setCode, isClaiming, isClaimed, claim };
}
