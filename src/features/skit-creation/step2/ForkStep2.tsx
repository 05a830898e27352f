import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CreationFormFooter } from '@/features/creation-kit/form/CreationFormFooter';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { CharactersSection } from '../cast/CharactersSection';
import { ChaptersSection } from '../chapters/ChaptersSection';
import { ForkTitle } from '../saving/ForkTitle';
import { SkitEditorPage } from '../saving/SkitEditorPage';
import { useSkitForkCustomActions } from '../saving/useSkitForkCustomActions';
import { ContentScaleSection } from '../setting/ContentScaleSection';
import { DescriptionSection } from '../setting/DescriptionSection';
import { IntroVideoSection } from '../setting/IntroVideoSection';
import { NarratorVoiceSection } from '../setting/NarratorVoiceSection';
import { goToStep3 } from './goToStep3';
import { useForkInStore } from './useForkInStore';

type ForkProps = { forkUserId: string };

/** The viewer's own copy of somebody else's story. */
export function ForkStep2({ forkUserId }: ForkProps) {
  const { top } = useSafeAreaInsets();
  if (useForkInStore(forkUserId)) return <ForkEditor forkUserId={forkUserId} />;
  return (
    <View style={creationFormSharedStyles.root}>
      <PageLoading loading backButtonTopInset={top} />
    </View>
  );
}

function ForkEditor({ forkUserId }: ForkProps) {
  const { saving, resetting, handleResetSettings } = useSkitForkCustomActions({ forkUserId });
  return (
    <SkitEditorPage
      title={<ForkTitle />}
      isLocked={resetting}
      footer={
        <CreationFormFooter
          primaryLabel="下一步"
          onPrimaryPress={() => goToStep3(forkUserId)}
          primaryLoading={resetting}
          onDraftPress={handleResetSettings}
          draftLabel="重置"
          draftIcon="refresh-outline"
          draftLoading={resetting}
        />
      }
    >
      <ContentScaleSection hideScale generateDisabled={saving || resetting} />
      <CharactersSection />
      <DescriptionSection />
      {!UNSUPPORT_FEATURES.CREATION.INTRO_VIDEO && <IntroVideoSection />}
      <NarratorVoiceSection />
      <ChaptersSection />
    </SkitEditorPage>
  );
}
