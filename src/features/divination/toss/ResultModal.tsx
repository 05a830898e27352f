import { StyleSheet, Text, View } from 'react-native';
import { Button } from 'react-native-paper';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { YinYang } from '@/shared/divination/vocabulary';
import { ImageExt } from '@/ui/media/ImageExt';
import { DialogFrame } from '@/ui/overlays/DialogFrame';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useExitTransition } from '@/ui/overlays/useExitTransition';
import { useTheme } from '@/ui/theme/useTheme';
import { TOTAL_TOSSES, useDivinationStore } from '../session/useDivinationStore';
import { TOSS_COIN_FACES } from './coins';
import { getButtonText } from './tossTexts';
import { YaoLine } from './YaoLine';
import { getYaoName } from './yaoInfo';

type ResultModalProps = {
  visible: boolean;
  isButtonLoading: boolean;
  dismissable: boolean;
  onContinue: () => void;
  onDismiss: () => void;
};

export function ResultModal({
  visible,
  isButtonLoading,
  dismissable,
  onContinue,
  onDismiss,
}: ResultModalProps) {
  const { colors } = useTheme();
  const tosses = useDivinationStore(({ currentSession }) => currentSession?.coinTossResults);
  const shown = visible && tosses?.length ? tosses : null;
  const { rendered, isOpen, layerKey } = useExitTransition(shown);
  const last = rendered?.at(-1);
  if (!rendered || !last) return null;
  return (
    <OverlayPortal key={layerKey}>
      <TrackReport name="掷币结果弹框" event={TrackEventType.Expose} enabled={isOpen}>
        <DialogFrame
          isOpen={isOpen}
          onDismiss={onDismiss}
          dismissable={dismissable}
          label="本次掷币结果"
          style={[styles.card, { backgroundColor: colors.surface }]}
        >
          <Text accessibilityRole="header" style={[styles.title, { color: colors.onSurface }]}>
            本次掷币结果
          </Text>
          <CoinLine coins={last.coins} />
          <Text style={[styles.arrow, { color: colors.textTertiaryOnLight }]}>↓</Text>
          <YaoLine yaoValue={last.yaoValue} size="large" />
          <Text style={styles.name}>{getYaoName(last.yaoValue)}</Text>
          <TrackReport name="继续占卜" event={TrackEventType.Click}>
            <Button
              mode="contained-tonal"
              loading={isButtonLoading}
              disabled={isButtonLoading}
              contentStyle={styles.button}
              onPress={onContinue}
            >
              {getButtonText(rendered.length, TOTAL_TOSSES)}
            </Button>
          </TrackReport>
        </DialogFrame>
      </TrackReport>
    </OverlayPortal>
  );
}

function CoinLine({ coins }: { coins: readonly YinYang[] }) {
  return (
    <View style={styles.coins}>
      {coins.map((face, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the order of the coins is fixed
        <ImageExt key={index} source={TOSS_COIN_FACES[face]} style={styles.coin} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    paddingVertical: 24,
    borderRadius: 12,
  },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '600' },
  coins: { flexDirection: 'row', gap: 12 },
  coin: { width: 80, height: 80 },
  arrow: { fontSize: 28, lineHeight: 34, fontWeight: '200' },
  name: { marginBottom: 8, fontSize: 24, lineHeight: 32, color: '#000' },
  button: { height: 44, paddingHorizontal: 16 },
});
