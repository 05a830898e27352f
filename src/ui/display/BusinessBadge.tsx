import { StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import type { ValueOf } from '@/shared/util/types';
import type { AppThemeColors } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/useTheme';
import { ClickableInfoTooltip } from './ClickableInfoTooltip';

export const BusinessBadgeScene = {
  PricingBenefit: 'pricing_benefit',
  SystemDefault: 'system_default',
  SellPriceDiscounted: 'sell_price_discounted',
  SellPricePremium: 'sell_price_premium',
} as const;
export type BusinessBadgeScene = ValueOf<typeof BusinessBadgeScene>;

export const SELL_PRICE_FACTOR_INFO_TEXT = '相对基准价的倍率，越低代表越便宜';

export function sellPriceFactorScene(factor: number): BusinessBadgeScene {
  return factor > 1 ? BusinessBadgeScene.SellPricePremium : BusinessBadgeScene.SellPriceDiscounted;
}

const BASE_CONTAINER: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  alignSelf: 'flex-start',
  paddingHorizontal: 6,
  paddingVertical: 2,
  borderRadius: 4,
  borderWidth: 1,
};

const BASE_TEXT = { fontSize: 10, fontWeight: '600', lineHeight: 14 } satisfies TextStyle;

type BadgeLook = { container: ViewStyle; text: TextStyle & { color: string } };

function outlined(color: string): BadgeLook {
  return {
    container: { ...BASE_CONTAINER, backgroundColor: 'transparent', borderColor: color },
    text: { ...BASE_TEXT, color },
  };
}

const PRICING_BENEFIT = outlined('#07C160');

const BUSINESS_BADGE_SCENE_STYLES: Record<
  BusinessBadgeScene,
  BadgeLook | ((colors: AppThemeColors) => BadgeLook)
> = {
  pricing_benefit: {
    container: { ...PRICING_BENEFIT.container, paddingHorizontal: 8, borderRadius: 999 },
    text: { ...PRICING_BENEFIT.text, fontWeight: '700', letterSpacing: 0.3 },
  },
  system_default: ({ surfaceMuted, outline, textSecondaryOnLight }) => ({
    container: { ...BASE_CONTAINER, backgroundColor: surfaceMuted, borderColor: outline },
    text: { ...BASE_TEXT, color: textSecondaryOnLight },
  }),
  sell_price_discounted: outlined('#6BB89A'),
  sell_price_premium: outlined('#D4A0A8'),
};

export type BusinessBadgeProps = {
  scene: BusinessBadgeScene;
  label: string;
  infoText?: string;
  testID?: string;
};

export function BusinessBadge({ scene, label, infoText, testID }: BusinessBadgeProps) {
  const { colors } = useTheme();
  const look = BUSINESS_BADGE_SCENE_STYLES[scene];
  const { container, text } = typeof look === 'function' ? look(colors) : look;
  return (
    <View style={[container, styles.badge]} testID={testID}>
      <Text numberOfLines={1} style={[text, styles.label]}>
        {label}
      </Text>
      {infoText ? (
        <ClickableInfoTooltip
          text={infoText}
          accessibilityLabel={`${label}说明`}
          iconSize={12}
          iconColor={text.color}
          triggerStyle={styles.info}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { gap: 2, maxWidth: '100%' },
  label: { flexShrink: 1 },
  info: { width: 12, height: 12, padding: 0 },
});
