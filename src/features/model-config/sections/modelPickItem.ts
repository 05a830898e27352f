import { BillingPricing } from '@/shared/energy/billing';
import type { SelectableLlmModel } from '@/shared/generation/selectable-models';
import { mergeLlmSelectableContentTags } from '@/shared/generation/tags';
import {
  BusinessBadgeScene,
  SELL_PRICE_FACTOR_INFO_TEXT,
  sellPriceFactorScene,
} from '@/ui/display/BusinessBadge';
import { SYSTEM_DEFAULT_BADGE } from '../pick-list/systemDefaultBadges';
import type { LlmPickBadge, LlmPickItem } from '../pick-list/types';

export function modelPickItem(model: SelectableLlmModel): LlmPickItem {
  return {
    id: model.model_row_id,
    title: model.display_name,
    description: model.description,
    labels: mergeLlmSelectableContentTags(model),
    badges: modelBadges(model),
  };
}

function modelBadges({
  is_default,
  sell_price_factor: factor,
  discount_badge,
}: SelectableLlmModel): LlmPickBadge[] {
  const badges: LlmPickBadge[] = [];
  if (is_default) badges.push(SYSTEM_DEFAULT_BADGE);
  if (typeof factor === 'number') {
    badges.push({
      scene: sellPriceFactorScene(factor),
      label: BillingPricing.formatSellPriceFactor(factor),
      infoText: SELL_PRICE_FACTOR_INFO_TEXT,
    });
  }
  if (discount_badge) {
    badges.push({ scene: BusinessBadgeScene.PricingBenefit, label: discount_badge });
  }
  return badges;
}
