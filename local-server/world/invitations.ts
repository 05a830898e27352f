import {
  DEFAULT_PROMOTION_INVITE_ENERGY_GRANT,
  type InviteProgress,
  PromotionInviteCode,
} from '@/shared/energy/invites';
import { EnergyLogType } from '@/shared/energy/log-types';
import { BuiltinUserTaskId, toBuiltinUserTaskId } from '@/shared/energy/tasks';
import { ForumEntityType } from '@/shared/social/moderation';
import { NotificationType } from '@/shared/social/notifications';
import { Refusal } from '../reply';
import type { Energy } from './energy';
import type { Notices } from './notices';
import type { ServerUser, Users } from './users';

type Claim = { inviter: ServerUser; friend: ServerUser; at: number };

type Services = { energy: Energy; notices: Notices; users: Users };

/** The accepted invitations. An invitation code is the inviter's public id. */
export class Invitations {
  private readonly claims: Claim[] = [];

  constructor(private readonly world: Services) {}

  /** Redeems a code and returns the energy that each of the two users receives. */
  claim(friend: ServerUser, typedCode: string): number {
    const { energy, notices, users } = this.world;
    const code = PromotionInviteCode.normalize(typedCode);
    const inviter = users.findByPublicId(code);
    if (!inviter) throw new Refusal('邀请码不存在，请核对后再试');
    if (inviter === friend) throw new Refusal('不能填写自己的邀请码');
    if (this.claims.some((claim) => claim.friend === friend)) {
      throw new Refusal('你已领取过邀请奖励');
    }
    this.claims.push({ inviter, friend, at: Date.now() });
    const energy_pack = DEFAULT_PROMOTION_INVITE_ENERGY_GRANT;
    energy.change(friend, { energy_pack }, { type: EnergyLogType.InviteClaim });
    energy.change(inviter, { energy_pack }, { type: EnergyLogType.InviteReward });
    notices.add({
      userId: inviter.user_id,
      type: NotificationType.PROMOTION_INVITE_CLAIMED,
      actorId: friend.user_id,
      title: '邀请奖励到账',
      content: `${friend.nickname} 填写了你的邀请码，${energy_pack} 能量已到账`,
      relatedType: ForumEntityType.PROMOTION_INVITE_CLAIM,
      relatedId: toBuiltinUserTaskId(BuiltinUserTaskId.Invite),
    });
    return energy_pack;
  }

  describe(inviter: ServerUser): InviteProgress {
    const energy_amount = DEFAULT_PROMOTION_INVITE_ENERGY_GRANT;
    const items = this.claims
      .filter((claim) => claim.inviter === inviter)
      .map(({ friend, at }) => ({
        invitee_user_id: friend.user_id,
        invitee_nickname: friend.nickname ?? null,
        invitee_avatar_url: friend.avatar_url || null,
        created_at: at,
        energy_amount,
      }))
      .reverse();
    return { invite_code: inviter.public_user_id, energy_amount, items };
  }
}
