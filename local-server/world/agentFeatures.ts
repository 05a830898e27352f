import { AgentMode } from '@/shared/chat/sessions';
import {
  DEFAULT_AGENT_FEATURE_INACTIVE_DAYS,
  mergeUserHabitPartial,
} from '@/shared/generation/habit';
import type { AgentFeatureSaveRequest, AgentFeatureSettings } from '@/shared/social/settings';
import { Refusal } from '../reply';
import type { Contacts } from './contacts';
import type { Energy } from './energy';
import type { ServerUser } from './users';
import type { WorkCopy, Works } from './works';

const DAY = 86_400_000;

/** What a user's AI friends may do on their own. */
export class AgentFeatures {
  private readonly setUp = new Set<string>();
  private readonly lastSeen = new Map<string, number>();

  constructor(private readonly world: { contacts: Contacts; energy: Energy; works: Works }) {}

  /** Records that the user is active. AI friends pause if their user stays away for too long. */
  recordActivity({ user_id }: ServerUser): void {
    this.lastSeen.set(user_id, Date.now());
  }

  friendsOf({ user_id }: ServerUser): WorkCopy[] {
    const { contacts, works } = this.world;
    return contacts
      .listOf(user_id)
      .map(({ contactId }) => works.findCopy(contactId))
      .filter((copy) => copy?.draft.mode === AgentMode.Character) as WorkCopy[];
  }

  describe(user: ServerUser): AgentFeatureSettings {
    const { ai_activity, ai_life_refresh } = user.user_habit;
    const lastSeen = this.lastSeen.get(user.user_id) ?? Date.now();
    const isAway = Date.now() - lastSeen >= DEFAULT_AGENT_FEATURE_INACTIVE_DAYS * DAY;
    const hasEnergy = this.world.energy.hasEnergy(user);
    const awayReason = isAway ? 'AI 朋友的活动已暂停' : null;
    const noEnergyReason = hasEnergy ? null : '能量不足，AI 朋友的活动已暂停，补充能量后会自动恢复';
    return {
      setup_completed: this.setUp.has(user.user_id),
      is_user_inactive: isAway,
      inactive_days: DEFAULT_AGENT_FEATURE_INACTIVE_DAYS,
      energy_estimate: { friend_count: this.friendsOf(user).length },
      features: {
        ai_activity: {
          ...ai_activity,
          effective: ai_activity.enabled && !isAway && hasEnergy,
          block_reason: ai_activity.enabled ? (awayReason ?? noEnergyReason) : null,
        },
        ai_life_refresh: {
          ...ai_life_refresh,
          block_reason: ai_life_refresh.enabled ? awayReason : null,
        },
      },
    };
  }

  save(user: ServerUser, { ai_activity, ai_life_refresh }: AgentFeatureSaveRequest) {
    const { enabled, post_interval_days } = ai_activity;
    const habit = mergeUserHabitPartial(user.user_habit, {
      ai_activity: { enabled, post_interval_days: enabled ? post_interval_days : null },
      ai_life_refresh: { enabled: ai_life_refresh.enabled },
    });
    if (enabled && habit.ai_activity.post_interval_days === null) {
      throw new Refusal('请选择 AI 活动频率');
    }
    user.user_habit = habit;
    this.setUp.add(user.user_id);
    return this.describe(user);
  }
}
