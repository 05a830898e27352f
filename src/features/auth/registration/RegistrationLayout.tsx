import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { navigateToAuthenticatedHome } from '@/platform/navigation/navigator';
import type { RegistInfoField } from '@/shared/account/registration';
import { T } from '@/shared/i18n/translate';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useBottomPadding } from '@/ui/navigation/systemButtons';
import { AUTH_LAYOUT } from '@/ui/theme/authLayout';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { AuthLink } from '../form-kit/AuthLink';
import { getRegistStepNumber, REGISTRATION_TOTAL_STEPS } from './registRoutes';
import { useAutoSkipFilledRegistStep } from './useAutoSkipFilledRegistStep';

type RegistrationLayoutProps = {
  title: string;
  description?: string;
  /** The field that the page asks for. The last page has none. */
  registField?: RegistInfoField;
  /** Stores the answer. If there is a `registField`, the next page then opens on its own. */
  onNext?: () => void;
  nextButtonText?: string;
  nextButtonDisabled?: boolean;
  onSkip?: () => void;
  skipButtonText?: string;
  children: ReactNode;
};

/** The layout of the questionnaire's pages. */
export function RegistrationLayout({
  title,
  description,
  registField,
  onNext,
  nextButtonText = '下一步',
  nextButtonDisabled = false,
  onSkip,
  skipButtonText = '跳过',
  children,
}: RegistrationLayoutProps) {
  const paddingBottom = useBottomPadding(16, { isAboveSystemButtons: true });
  const stepNumber = getRegistStepNumber(registField);
  useAutoSkipFilledRegistStep(registField);

  return (
    <View style={[styles.page, { paddingBottom }]}>
      <View style={styles.header}>
        <ScreenHeader
          title={T(title)}
          backgroundColor={colors.surface}
          backTrackName="注册-返回"
          onBackPress={stepNumber === 1 ? navigateToAuthenticatedHome : undefined}
        />
      </View>
      <View
        accessible
        accessibilityRole="progressbar"
        accessibilityLabel={T('注册进度')}
        aria-valuemin={0}
        aria-valuemax={REGISTRATION_TOTAL_STEPS}
        aria-valuenow={stepNumber}
        style={styles.track}
      >
        <View
          style={[styles.progress, { width: `${(stepNumber / REGISTRATION_TOTAL_STEPS) * 100}%` }]}
        />
      </View>
      {description && <Text style={styles.description}>{T(description)}</Text>}
      <ScrollViewExt
        showsVerticalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        {children}
      </ScrollViewExt>
      {onNext && (
        <WeChatPrimaryButton
          title={nextButtonText}
          trackName={`注册-${nextButtonText}`}
          disabled={nextButtonDisabled}
          onPress={onNext}
          style={styles.next}
        />
      )}
      {onSkip && (
        <AuthLink
          label={skipButtonText}
          trackName={`注册-${skipButtonText}`}
          onPress={onSkip}
          style={styles.skip}
        />
      )}
    </View>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, backgroundColor: colors.surface },
  header: { marginHorizontal: -24 },
  track: {
    height: 4,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: colors.surfaceMuted,
  },
  progress: { height: 4, borderRadius: 2, backgroundColor: colors.primary },
  description: {
    marginTop: 20,
    fontSize: AUTH_LAYOUT.captionFontSize,
    lineHeight: 21,
    textAlign: 'center',
    color: colors.textSecondaryOnLight,
  },
  scroll: { flex: 1 },
  content: { flexGrow: 1, paddingVertical: 32 },
  next: { marginTop: 8 },
  skip: { alignSelf: 'center', marginTop: 4 },
});
