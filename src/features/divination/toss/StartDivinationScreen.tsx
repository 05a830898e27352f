import { useIsFocused } from 'expo-router';
import { useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { divinationConfig } from '../session/divinationConfig';
import { TOTAL_TOSSES } from '../session/useDivinationStore';
import { StepScreen } from '../steps/StepScreen';
import { TextBold } from '../steps/TextBold';
import { useShownSession } from '../steps/useShownSession';
import { HexagramTossProgress } from './HexagramTossProgress';
import { ResultModal } from './ResultModal';
import { TossPresentation } from './TossPresentation';
import type { TossPresentationHandle } from './tossStage';
import { getTossProgress } from './tossTexts';
import { useDivinationToss } from './useDivinationToss';

export function StartDivinationScreen() {
  const { colors } = useTheme();
  const isFocused = useIsFocused();
  const session = useShownSession();
  const stage = useRef<TossPresentationHandle>(null);
  const toss = useDivinationToss(stage);
  if (!session) return null; // `useDivinationToss` then opens the question page
  return (
    <StepScreen
      stepNumber={3}
      stepTitle="开始起卦"
      stepDescriptions={[
        '现在，请按住下方按钮，开始掷币起卦。',
        <Text key="breath">
          掷币时请<TextBold>屏住呼吸</TextBold>，直到无法再憋住为止。
        </Text>,
        '然后松开按钮，查看本次掷币结果。',
      ]}
      contentArea={
        <>
          <Text style={[styles.progress, { color: colors.onSurface }]}>
            {`掷币进度：${getTossProgress(session.coinTossResults.length, TOTAL_TOSSES)}`}
          </Text>
          <HexagramTossProgress />
          <TossPresentation ref={stage} onReady={toss.onPresentationReady} />
          <Text style={[styles.tip, { color: colors.textTertiaryOnLight }]}>
            {`共需掷币 ${TOTAL_TOSSES} 次，以组成完整的《易经》卦象。`}
          </Text>
        </>
      }
      buttons={[
        {
          tooltipText: '屏住呼吸！按住按钮完成掷币。',
          bgmSource: divinationConfig.audios.bgm['start-divination'],
          disabled: toss.isButtonDisabled,
        },
      ]}
      onButtonPress={toss.handleButtonPress}
      onButtonPressOut={toss.handleButtonPressOut}
    >
      <ResultModal
        visible={toss.showResult && isFocused}
        isButtonLoading={toss.isContinueButtonLoading}
        dismissable={toss.canHideResult}
        onContinue={toss.handleContinue}
        onDismiss={toss.hideResult}
      />
    </StepScreen>
  );
}

const styles = StyleSheet.create({
  progress: { fontSize: 17, lineHeight: 24, fontWeight: 'bold', textAlign: 'center' },
  tip: { fontSize: 13, lineHeight: 20, fontStyle: 'italic' },
});
