import type { ReactNode } from 'react';
import { View } from 'react-native';
import { CreationFormHeader } from '@/features/creation-kit/form/CreationFormHeader';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { CaptureWorkProvider } from '@/features/creation-kit/session/CaptureWorkProvider';
import type { CharacterForm } from '../form/useCharacterForm';

type CharacterEditorPageProps = {
  title: string;
  onBackPress?: () => void;
  headerRight?: ReactNode;
  headerSideWidth?: number;
  form: CharacterForm;
  children: ReactNode;
};

/** The frame that all three character editors share. */
export function CharacterEditorPage({
  title,
  onBackPress,
  headerRight,
  headerSideWidth,
  form,
  children,
}: CharacterEditorPageProps) {
  return (
    <View style={creationFormSharedStyles.root}>
      <CreationFormHeader
        title={title}
        onBackPress={onBackPress}
        rightSlot={headerRight}
        sideWidth={headerSideWidth}
      />
      <CaptureWorkProvider captureWork={form.captureWork}>{children}</CaptureWorkProvider>
    </View>
  );
}
