import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { trackReport } from '@/platform/analytics/track';
import { isTechnicalFailure } from '@/platform/server/ApiClientError';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AnalyticsEventName } from '@/shared/analytics/events';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { useTheme } from '@/ui/theme/useTheme';
import { CurrentDivination } from '../steps/CurrentDivination';
import { returnToAsk } from '../steps/returnToAsk';
import { StickyHeader } from '../steps/StickyHeader';
import { HexagramCard } from './HexagramCard';
import { InterpretationCard } from './InterpretationCard';
import { InterpretationProgress } from './InterpretationProgress';
import { InterpretationResult } from './InterpretationResult';
import { NotCompleteDialog } from './NotCompleteDialog';
import { useDivination } from './useDivination';
import { WaitingHint } from './WaitingHint';

type InterpretationScreenProps = { searchParams: { divinationId?: string } };

export function InterpretationScreen({ searchParams }: InterpretationScreenProps) {
  const { divinationId } = searchParams;
  if (!divinationId) return <PageLoading error="No divination ID found" />;
  return <Interpretation key={divinationId} divinationId={divinationId} />;
}

function Interpretation({ divinationId }: { divinationId: string }) {
  const { colors } = useTheme();
  const isSignedIn = useGlobalAuthStore(({ isAuthenticated }) => isAuthenticated);
  const { divination, error, isLoading, reload, run, result } = useDivination(divinationId);
  useEffect(() => {
    trackReport({
      event: AnalyticsEventName.DivinationInterpretationView,
      extra: { divination_id: divinationId },
    });
  }, [divinationId]);

  const signIn = {
    label: '去登录',
    onPress: () => void LoginGate.ensure({ entry: LoginGateEntry.Action, onSuccess: reload }),
  };
  const home = { label: '返回首页', onPress: returnToAsk };

  if (!divination) {
    return isLoading ? (
      <View style={styles.waiting}>
        <WaitingHint text={LOADING_TEXT} />
      </View>
    ) : (
      <View style={styles.page}>
        <ScreenHeader backgroundColor={colors.background} />
        <LoadFailure
          text={error?.message}
          error={error}
          onRetry={reload}
          extraActions={!isSignedIn && !isTechnicalFailure(error) ? [signIn, home] : [home]}
        />
      </View>
    );
  }
  const { question, hexagram_result: hexagramResult } = divination;
  if (!hexagramResult) return <NotCompleteDialog divinationId={divinationId} question={question} />;
  return (
    <StickyHeader
      header={
        <CurrentDivination
          icon="bullseye-arrow"
          question={question}
          showBackHome
          isInterpreting={run?.steps?.some(({ state }) => state === 'pending')}
        />
      }
    >
      <View style={styles.cards}>
        <InterpretationCard title="完整卦象">
          <HexagramCard hexagramResult={hexagramResult} />
        </InterpretationCard>
        {result ? (
          <InterpretationResult result={result} />
        ) : isLoading ? (
          <WaitingHint text={LOADING_TEXT} />
        ) : (
          <InterpretationProgress divinationId={divinationId} run={run} onReload={reload} />
        )}
      </View>
    </StickyHeader>
  );
}

const LOADING_TEXT = '准备开始解读';

const styles = StyleSheet.create({
  page: { flex: 1 },
  waiting: { flex: 1, justifyContent: 'center' },
  cards: { gap: 12, paddingTop: 12 },
});
