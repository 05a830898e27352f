import { StyleSheet, View } from 'react-native';
import { env } from '@/platform/env/env';
import { getApiBaseUrl, ServerEnv } from '@/shared/config/server-env';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { DevTools } from '../DevTools';
import { ActionRow, RowGroup, ValueRow } from './RowGroup';

const CHOICES = [null, ServerEnv.Pre, ServerEnv.Production] as const;

/**
 * Doesn't update when another server is chosen, because that signs the user out and closes this
 * page.
 */
export function ApiEnvView() {
  const current = DevTools.ApiEnv.get();
  return (
    <View style={styles.page}>
      <RowGroup>
        <ValueRow label="当前覆盖" value={DevTools.ApiEnv.formatLabel(current)} />
        <ValueRow label="生效地址" value={env.API_URL} />
      </RowGroup>
      <RowGroup>
        {CHOICES.map((choice) => (
          <ActionRow
            key={choice}
            title={DevTools.ApiEnv.formatLabel(choice)}
            hint={choice ? getApiBaseUrl(choice) : '清除覆盖，按安装包 channel 访问'}
            isSelected={choice === current}
            onPress={() => askToSwitch(choice)}
          />
        ))}
      </RowGroup>
    </View>
  );
}

function askToSwitch(choice: ServerEnv | null): void {
  if (choice === DevTools.ApiEnv.get()) return;
  const label = DevTools.ApiEnv.formatLabel(choice);
  dialog.confirm({
    title: `切换到「${label}」？`,
    content: '将清除当前登录态，后续请求打到所选服务器。',
    confirmText: '切换',
    onConfirm: async () => {
      await DevTools.ApiEnv.apply(choice);
      message.success(`已切换为${label}`);
    },
  });
}

const styles = StyleSheet.create({ page: { gap: 8 } });
