import { DEFAULT_CHECK_IN_REWARD_CONFIG } from '@/shared/energy/check-in';
import { DEFAULT_PROMOTION_INVITE_ENERGY_GRANT } from '@/shared/energy/invites';
import { SystemConfigKey } from './keys';
import {
  DEFAULT_BLUEPRINT_GROWTH_RANK_BOOSTS,
  DEFAULT_BLUEPRINT_MOCK_METRIC_GROWTH_INTENSITIES,
  DEFAULT_REGISTRATION_ENERGY_GRANT,
  DEFAULT_USER_EARNINGS_CONFIG,
} from './schemas';

export type SystemConfigRegistryEntry = {
  config_key: SystemConfigKey;
  label: string;
  description: string;
  /**
   * Shown in the empty input. It is also the key's default value, unless it is empty or starts with
   * `INPUT_PROMPT`.
   */
  placeholder: string;
};

const INPUT_PROMPT = '请输入';

export const SYSTEM_CONFIG_REGISTRY: readonly SystemConfigRegistryEntry[] = [
  {
    config_key: SystemConfigKey.MinSupportedClientVersion,
    label: '客户端最低兼容版本',
    description:
      'App 最低兼容版本号；低于此版本须强制更新。商店在售版本仍由客户端 App Store Lookup 检测。',
    placeholder: '1.0.0',
  },
  {
    config_key: SystemConfigKey.VoiceCustomSlotQuotaDefault,
    label: '自定义音色默认数量',
    description:
      '用户可保留的复刻与设计音色素材上限；仅用于未单独设置 voice_custom_slot_quota 的用户。',
    placeholder: '1',
  },
  {
    config_key: SystemConfigKey.BlueprintMockMetricGrowthIntensities,
    label: '公开角色模拟指标增长强度',
    description:
      '控制公开蓝本每小时自动加多少模拟浏览/喜欢/复刻。档位 off 关闭，low→extra_high 越来越高。默认三项均为 off；模拟复刻即便开档，当前各档增量也是 0。热门名次额外倍率见「模拟增长排名加权」。',
    placeholder: JSON.stringify(DEFAULT_BLUEPRINT_MOCK_METRIC_GROWTH_INTENSITIES),
  },
  {
    config_key: SystemConfigKey.BlueprintGrowthRankBoosts,
    label: '公开角色模拟增长排名加权',
    description:
      '小时任务涨模拟指标时，热门蓝本涨得更多。先按真实浏览/复刻/喜欢排序（不含模拟数），再按名次乘倍率。例默认：第1～3名×1.8、第4～10名×1.4、第11～30名×1.15、更后名次×1。JSON：tiers 按 max_rank 递增，每项写该档截止名次与 multiplier（通常 1～2）。',
    placeholder: JSON.stringify(DEFAULT_BLUEPRINT_GROWTH_RANK_BOOSTS),
  },
  {
    config_key: SystemConfigKey.RegistrationEnergyGrant,
    label: '新用户注册赠送能量',
    description: '真人用户首次注册成功后赠入能量包永久池的点数；仅影响新注册；0 表示关闭。',
    placeholder: String(DEFAULT_REGISTRATION_ENERGY_GRANT),
  },
  {
    config_key: SystemConfigKey.PromotionInviteEnergyGrant,
    label: '填写邀请码赠送能量',
    description:
      '用户填写他人邀请码后，填写人与邀请人各获赠的永久池能量；每人仅可领取一次；0 表示关闭。',
    placeholder: String(DEFAULT_PROMOTION_INVITE_ENERGY_GRANT),
  },
  {
    config_key: SystemConfigKey.AiGenerate,
    label: 'AI 生成配额',
    description:
      'JSON：image（图片）、video（视频）、text（文本）、skit（剧本）、character（角色）各自的每月免费次数 free_quota_monthly。免费次数用完后，按对应计费产品扣除能量。',
    placeholder: '',
  },
  {
    config_key: SystemConfigKey.SkitContentScaleTide,
    label: '剧本内容尺度 user Prompt 潮汐强化',
    description:
      'JSON：enabled（是否潮汐）、reinforce_message_count、no_reinforce_message_count。控制 user Prompt 是否周期性重复强化内容尺度；system Prompt 始终保留基础约束。',
    placeholder: `${INPUT_PROMPT} JSON 配置`,
  },
  {
    config_key: SystemConfigKey.CheckInReward,
    label: '每日签到奖励',
    description:
      'JSON：base_reward（基础点数）、day_multipliers（周期内第 1～7 天的倍率）。当日奖励 = 基础点数 × 当日倍率。',
    placeholder: JSON.stringify(DEFAULT_CHECK_IN_REWARD_CONFIG),
  },
  {
    config_key: SystemConfigKey.BillingExchange,
    label: '计费杠杆',
    description:
      'JSON：default_sell_coefficient、default_discount_coefficient、charge_decimal_places。人民币兑能量见代码 BILLING_EXCHANGE_MAP，不在此配置；分模型覆盖在 LLM 目录。默认由 migration 写入库，无代码重置种子。',
    placeholder: '',
  },
  {
    config_key: SystemConfigKey.BillingProductCatalog,
    label: '计费产品目录',
    description:
      '产品条目：billing_mode=usage 须 model_type；flat 须 flat_energy。试算用量按模型 meter 现算。可选 billable / starting_energy。展示名由代码按 product_id 映射。详价目见商业化计费页。默认由 migration 写入库，无代码重置种子。',
    placeholder: '',
  },
  {
    config_key: SystemConfigKey.UserEarnings,
    label: '用户收益与创作分成',
    description:
      '提现手续费、最低提现能量 + 创作者佣金。别人付费消费公开作品后按公式分成；默认开启。请用表单编辑。',
    placeholder: JSON.stringify(DEFAULT_USER_EARNINGS_CONFIG),
  },
];

/** Returns the key's default from the code, as the text that would be stored. */
export function getSystemConfigCodeDefault(key: string): string | null {
  const placeholder =
    SYSTEM_CONFIG_REGISTRY.find(({ config_key }) => config_key === key)?.placeholder ?? '';
  const text = placeholder.trim();
  return text === '' || text.startsWith(INPUT_PROMPT) ? null : placeholder;
}

export function hasSystemConfigCodeDefault(key: string): boolean {
  return getSystemConfigCodeDefault(key) !== null;
}
