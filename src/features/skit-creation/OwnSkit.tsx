import type { ComponentType } from 'react';
import { View } from 'react-native';
import { useAddressedWork } from '@/features/creation/open-editor/useAddressedWork';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { EditorLoading } from '@/features/creation-kit/form/EditorLoading';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { useSkitPage } from './saving/useSkitPage';

type StepProps = { Step: ComponentType };

/** A step of the editor for the user's own story. A new story has no `workId` until it is saved. */
export function OwnSkit({ workId, Step }: StepProps & { workId?: string }) {
  const openWorkId = useSkitCreateStore((state) => state.skitUserId);
  return useAddressedWork(openWorkId, workId) ? <OpenSkit Step={Step} /> : <EditorLoading />;
}

function OpenSkit({ Step }: StepProps) {
  const workKey = useSkitPage();
  if (workKey === null) return <View style={creationFormSharedStyles.root} />;
  return <Step key={workKey} />;
}
