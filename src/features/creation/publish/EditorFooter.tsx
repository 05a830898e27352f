import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CreationFormFooter } from '@/features/creation-kit/form/CreationFormFooter';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import type { SwitchProgress } from './useDraftSwitch';

type EditorFooterProps = ComponentProps<typeof CreationFormFooter> & {
  switching: SwitchProgress | undefined;
};

/**
 * The footer of the editors for the user's own works. While the server replaces the saved draft,
 * the buttons for saving and publishing are disabled.
 */
export function EditorFooter({ switching, ...footer }: EditorFooterProps) {
  if (!switching) return <CreationFormFooter {...footer} />;
  const { busyText, loadAgain } = switching;
  return (
    <CreationFormFooter
      {...footer}
      primaryDisabled
      primaryLoading={!loadAgain}
      primaryLoadingLabel={busyText}
      aboveActions={loadAgain && <MissingDraft onLoad={loadAgain} />}
    />
  );
}

function MissingDraft({ onLoad }: { onLoad: () => void }) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <Text style={[styles.text, { color: colors.textSecondaryOnLight }]}>
        草稿加载失败，重新加载后才能继续编辑
      </Text>
      <PressableExt onPress={onLoad} style={creationFormSharedStyles.toolBtn}>
        <Text style={creationFormSharedStyles.toolBtnText}>重新加载</Text>
      </PressableExt>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1, fontSize: 13, lineHeight: 20 },
});
