import { useEffect } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { reloadBalances } from '@/platform/energy/energyBalances';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { MEDITATION_CONFIG } from '@/shared/energy/meditation';
import { ENERGY_STONE_SIZE } from '@/ui/display/EnergyIcon';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useTheme } from '@/ui/theme/useTheme';
import { PurificationAnimation } from './PurificationAnimation';
import { PurifyButton } from './PurifyButton';
import { usePurification } from './usePurification';

const COST = MEDITATION_CONFIG.PURIFICATION_COST;

type PurifySectionProps = {
  /** Undefined for a new post. */
  postId?: string;
  isPurified: boolean;
  /** Position in the window. Undefined until the icon has been laid out. */
  statusIconPosition?: { x: number; y: number } | null;
  onPurified: () => void;
  /** Reloads the post after a failed purification, which the server may still have processed. */
  reload: () => unknown;
};

/** Lets the author purify a post once. */
export function PurifySection({
  postId,
  isPurified,
  statusIconPosition,
  onPurified,
  reload,
}: PurifySectionProps) {
  const { colors } = useTheme();
  const window = useWindowDimensions();
  const energy = useEnergyStore((state) => state.energy_total);
  useEffect(() => void reloadBalances(), []);
  const { stage, isAnimationShown, purify, finish } = usePurification({
    postId,
    isAnimated: Boolean(statusIconPosition),
    onPurified,
    reload,
  });
  if (!postId || isPurified) return null;
  // The cost is deducted as soon as the purification starts. Without this correction, the page
  // could then report insufficient energy.
  const currentEnergy = stage ? Math.max(energy, COST) : energy;
  return (
    <View style={styles.section}>
      {currentEnergy >= COST && (
        <Text style={[styles.hint, { color: colors.textSecondaryOnLight }]}>
          You can hold the button below to purify this confession and thus gain redemption.
        </Text>
      )}
      <PurifyButton
        energyCost={COST}
        currentEnergy={currentEnergy}
        disabled={stage !== undefined}
        onPressComplete={purify}
      />
      {isAnimationShown && statusIconPosition && (
        // Both positions are relative to the window, so the animation is rendered outside the page.
        <OverlayPortal>
          <PurificationAnimation
            energyStonePosition={{ x: window.width / 2 - ENERGY_STONE_SIZE / 2, y: 0 }}
            statusIconPosition={statusIconPosition}
            isGranted={stage === 'granted'}
            onComplete={finish}
          />
        </OverlayPortal>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { alignItems: 'center' },
  hint: { fontSize: 13, lineHeight: 20, textAlign: 'center' },
});
