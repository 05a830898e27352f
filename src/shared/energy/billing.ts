import type { Decimal } from 'decimal.js';
import type { ValueOf } from '@/shared/util/types';
import { ownValue, toFiniteNumberOrNull, toPlainObjectOrUndefined } from '@/shared/util/values';
import { type DecimalValue, divide, roundHalfUp, toDecimal } from './decimal';
import { ENERGY_PER_CNY, EnergyMath } from './math';
import { BillingMeterKind, type UsageSnapshot } from './usage-snapshots';

/** The kinds of AI generation that have a monthly free quota. */
export const AiGenerateMediaKind = {
  Image: 'image',
  Video: 'video',
  Text: 'text',
  Skit: 'skit',
  Character: 'character',
} as const;
export type AiGenerateMediaKind = ValueOf<typeof AiGenerateMediaKind>;

export const AiGenerateQuotaUsedColumn = {
  Image: 'generate_image_used',
  Video: 'generate_video_used',
  Text: 'generate_text_used',
  Skit: 'generate_skit_used',
  Character: 'generate_character_used',
} as const;
export type AiGenerateQuotaUsedColumn = ValueOf<typeof AiGenerateQuotaUsedColumn>;

export const AiGenerateQuotaMonthColumn = {
  Image: 'generate_image_month',
  Video: 'generate_video_month',
  Text: 'generate_text_month',
  Skit: 'generate_skit_month',
  Character: 'generate_character_month',
} as const;
export type AiGenerateQuotaMonthColumn = ValueOf<typeof AiGenerateQuotaMonthColumn>;

export const AI_GENERATE_QUOTA_COLUMNS: Record<
  AiGenerateMediaKind,
  { used: AiGenerateQuotaUsedColumn; month: AiGenerateQuotaMonthColumn }
> = {
  image: { used: AiGenerateQuotaUsedColumn.Image, month: AiGenerateQuotaMonthColumn.Image },
  video: { used: AiGenerateQuotaUsedColumn.Video, month: AiGenerateQuotaMonthColumn.Video },
  text: { used: AiGenerateQuotaUsedColumn.Text, month: AiGenerateQuotaMonthColumn.Text },
  skit: { used: AiGenerateQuotaUsedColumn.Skit, month: AiGenerateQuotaMonthColumn.Skit },
  character: {
    used: AiGenerateQuotaUsedColumn.Character,
    month: AiGenerateQuotaMonthColumn.Character,
  },
};

/** Products are billed by measured usage or at a fixed price. */
export const ProductBillingMode = { Usage: 'usage', Flat: 'flat' } as const;
export type ProductBillingMode = ValueOf<typeof ProductBillingMode>;

export type TokenPairPrice = { price_per_million_input: number; price_per_million_output: number };
export type TokensPrice = { price_per_million_tokens: number };
export type QuantityPrice = { price_per_unit: number };

type MeteredUse = {
  usage: UsageSnapshot;
  token_pair_price?: TokenPairPrice | null;
  tokens_price?: TokensPrice | null;
  quantity_price?: QuantityPrice | null;
};

type PriceCoefficients = { sell_coefficient: number; discount_coefficient: number };

type SettlementTerms = PriceCoefficients & {
  exchange: { charge_decimal_places: number; default_starting_energy: number };
  starting_energy?: number | null;
};

export type BillingSettlement = PriceCoefficients & {
  cost_cny: number;
  cost_energy: number;
  /** The price before the discount; never below the starting price. */
  list_sell_energy: number;
  pay_sell_energy: number;
  starting_energy: number;
};

const COST_CNY_DECIMAL_PLACES = 8;
const MAX_CHARGE_DECIMAL_PLACES = 6;

const USAGE_UNITS: Record<BillingMeterKind, string> = {
  token_pair: 'token',
  tokens: 'token',
  characters: '字符',
  images: '张',
  seconds: '秒',
  voices: '个音色',
};

function assertCoefficient(name: string, value: number): void {
  if (!Number.isFinite(value) || value <= 0) {
    throw new Error(`计费参数 ${name} 无效（须为有限正数）：${value}`);
  }
}

function assertChargePlaces(value: number): void {
  if (!Number.isInteger(value) || value < 0 || value > MAX_CHARGE_DECIMAL_PLACES) {
    throw new Error(`计费参数 charge_decimal_places 无效（须为 0～6 的整数）：${value}`);
  }
}

function invalidStartingEnergy(name: string, value: number): Error {
  return new Error(`计费参数 ${name} 无效（须为非负有限数）：${value}`);
}

function priceOfTokens(count: number | undefined, pricePerMillion: number | undefined): Decimal {
  return divide(count ?? 0, 1_000_000).times(pricePerMillion ?? 0);
}

function settle(
  { exchange, ...terms }: SettlementTerms,
  cost: { base_energy: DecimalValue; cost_cny?: number },
): BillingSettlement {
  return BillingPricing.calcListAndPayEnergy({
    ...terms,
    ...cost,
    charge_decimal_places: exchange.charge_decimal_places,
    starting_energy: terms.starting_energy ?? exchange.default_starting_energy,
  });
}

/** Calculates and formats prices. The app and the local server use only the formatting. */
export class BillingPricing {
  static resolveStartingEnergy({
    product,
    default_starting_energy,
  }: {
    product: { starting_energy?: number | null };
    default_starting_energy: number;
  }): number {
    const own = product.starting_energy;
    const starting = own ?? default_starting_energy;
    if (Number.isFinite(starting) && starting >= 0) return starting;
    throw invalidStartingEnergy(
      own == null ? 'default_starting_energy' : 'starting_energy',
      starting,
    );
  }

  /** Returns 0 if the model has no price for the meter. */
  static calcCostCny({
    usage,
    token_pair_price: pair,
    tokens_price,
    quantity_price,
  }: MeteredUse): number {
    let cost: Decimal;
    if (usage.meter === BillingMeterKind.TokenPair) {
      const input = priceOfTokens(usage.input_tokens, pair?.price_per_million_input);
      cost = input.plus(priceOfTokens(usage.output_tokens, pair?.price_per_million_output));
    } else if (usage.meter === BillingMeterKind.Tokens) {
      cost = priceOfTokens(usage.total_tokens, tokens_price?.price_per_million_tokens);
    } else {
      cost = toDecimal(usage.quantity ?? 0).times(quantity_price?.price_per_unit ?? 0);
    }
    return roundHalfUp(cost, COST_CNY_DECIMAL_PLACES);
  }

  static costCnyToEnergy(costCny: DecimalValue): number {
    return EnergyMath.round(toDecimal(costCny).times(ENERGY_PER_CNY));
  }

  static calcListAndPayEnergy({
    base_energy,
    cost_cny = 0,
    sell_coefficient,
    discount_coefficient,
    charge_decimal_places,
    starting_energy,
  }: PriceCoefficients & {
    base_energy: DecimalValue;
    cost_cny?: number;
    charge_decimal_places: number;
    starting_energy?: number | null;
  }): BillingSettlement {
    assertCoefficient('sell_coefficient', sell_coefficient);
    assertCoefficient('discount_coefficient', discount_coefficient);
    assertChargePlaces(charge_decimal_places);
    const lowest = starting_energy ?? 0;
    if (!Number.isFinite(lowest)) throw invalidStartingEnergy('starting_energy', lowest);

    const roundUp = (price: DecimalValue) => EnergyMath.ceilToPlaces(price, charge_decimal_places);
    const cost_energy = EnergyMath.round(base_energy);
    const starting = roundUp(Math.max(0, lowest));
    const markedUp = roundUp(toDecimal(cost_energy).times(sell_coefficient));
    const list_sell_energy = Math.max(starting, markedUp);
    return {
      cost_cny,
      cost_energy,
      list_sell_energy,
      pay_sell_energy: roundUp(toDecimal(list_sell_energy).times(discount_coefficient)),
      sell_coefficient,
      discount_coefficient,
      starting_energy: starting,
    };
  }

  static settleUsage(use: MeteredUse & SettlementTerms): BillingSettlement {
    const cost_cny = BillingPricing.calcCostCny(use);
    return settle(use, { base_energy: BillingPricing.costCnyToEnergy(cost_cny), cost_cny });
  }

  static settleFlat(use: SettlementTerms & { flat_energy: DecimalValue }): BillingSettlement {
    return settle(use, { base_energy: use.flat_energy });
  }

  /** The `usage` of a stored ledger entry may have any shape. */
  static formatEnergyLogUsageSummary(
    billing: { usage?: unknown } | null | undefined,
  ): string | null {
    const usage = toPlainObjectOrUndefined(billing?.usage);
    if (typeof usage?.meter !== 'string') return null;
    const count = (field: string) => toFiniteNumberOrNull(usage[field]) ?? 0;
    const unit = ownValue(USAGE_UNITS, usage.meter);
    let used = count('quantity');
    if (usage.meter === BillingMeterKind.Tokens) used = count('total_tokens');
    if (usage.meter === BillingMeterKind.TokenPair) {
      used = count('input_tokens') + count('output_tokens');
    }
    return unit && used > 0 ? `消耗 ${used} ${unit}` : null;
  }

  static formatEnergyLogPricingBadge(
    pricing:
      | { pay_sell_energy?: unknown; billable?: unknown; discount_coefficient?: unknown }
      | null
      | undefined,
  ): string | null {
    if (!pricing) return null;
    if (pricing.billable === false || toFiniteNumberOrNull(pricing.pay_sell_energy) === 0) {
      return '免费';
    }
    return BillingPricing.formatSelectableDiscountBadge(pricing.discount_coefficient);
  }

  static formatSellPriceFactor(factor: DecimalValue): string {
    return `价格x${roundHalfUp(factor, 1)}`;
  }

  /** Formats 0.85 as "8.5折", which means 8.5 tenths of the price. */
  static formatSelectableDiscountBadge(discountCoefficient: unknown): string | null {
    const discount = toFiniteNumberOrNull(discountCoefficient);
    if (discount === null || discount === 1) return null;
    return `${Math.round(discount * 1000) / 100}折`;
  }
}
