import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CreationFormHeader } from '@/features/creation-kit/form/CreationFormHeader';
import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { AgentMode } from '@/shared/chat/sessions';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { CreationAutoGenerate } from './CreationAutoGenerate';
import { CreationAutoGenerateForm } from './CreationAutoGenerateForm';
import { getCreationAutoGenerateConfig } from './getCreationAutoGenerateConfig';
import { getCreationAutoGenerateCopy } from './getCreationAutoGenerateCopy';

type CreationAutoGenerateScreenProps = {
  searchParams: { mode?: string; entry?: string };
};

const goBack = () => routerBackOrReplace({ fallbackRoute: '/' });

/** The page where the AI writes a whole draft. */
export function CreationAutoGenerateScreen({ searchParams }: CreationAutoGenerateScreenProps) {
  const { colors } = useTheme();
  // Renders the page again on return, because the AI may have filled the draft in the meantime. With
  // a subscription, the page would also change while it closes.
  useIsFocused();
  const mode = Object.values(AgentMode).find((known) => known === searchParams.mode);
  useEffect(() => {
    if (mode) return;
    message.error('无法打开一键生成');
    goBack();
  }, [mode]);
  if (!mode) return null;

  const { Import, Generate } = CreationAutoGenerateEntry;
  const entry = searchParams.entry === Import ? Import : Generate;
  const { draft } = CreationAutoGenerate.resolveStore(mode).getState();
  const isModify = getCreationAutoGenerateConfig(mode).hasMeaningfulContent(draft);
  const { pageTitle } = getCreationAutoGenerateCopy({ isModify, mode, entry });
  return (
    <View style={[styles.page, { backgroundColor: colors.background }]}>
      <CreationFormHeader title={pageTitle} />
      <CreationAutoGenerateForm mode={mode} isModify={isModify} entry={entry} onSuccess={goBack} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
