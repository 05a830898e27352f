import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { showFailure } from '@/platform/server/showFailure';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { DevTools } from '../DevTools';
import { BarButton, BottomBar } from './BottomBar';
import type { StorageEntry } from './devToolsPages';

const PLAIN_INPUT = { autoCapitalize: 'none', autoCorrect: false } as const;

type StorageEditViewProps = { entry: StorageEntry; onDone: () => void };

export function StorageEditView({ entry, onDone }: StorageEditViewProps) {
  const { colors } = useTheme();
  const guard = usePressGuard();
  const [typedKey, setTypedKey] = useState(entry.key);
  const [value, setValue] = useState(entry.value);
  // An existing key is used as it is, because it may begin or end with spaces.
  const key = entry.isNew ? typedKey.trim() : entry.key;

  const save = async () => {
    if (key === '') return message.error('key 不能为空');
    try {
      await DevTools.storage.set(key, value);
    } catch (error) {
      return showFailure(error, '保存失败');
    }
    message.success('已保存');
    onDone();
  };

  const askToDelete = () =>
    dialog.confirm({
      title: '删除该 key？',
      content: key,
      confirmText: '删除',
      destructiveConfirm: true,
      onConfirm: async () => {
        await DevTools.storage.remove(key);
        message.success('已删除');
        onDone();
      },
    });

  const label = [styles.label, { color: colors.textTertiaryOnLight }];
  return (
    <View style={styles.page}>
      <View style={styles.block}>
        <Text style={label}>{entry.isNew ? 'key' : 'key（只读）'}</Text>
        {entry.isNew ? (
          <TextInputExt
            {...PLAIN_INPUT}
            mode="outlined"
            dense
            accessibilityLabel="key"
            placeholder="输入 key"
            value={typedKey}
            onChangeText={setTypedKey}
            style={styles.field}
          />
        ) : (
          <Text selectable style={[styles.key, { color: colors.onSurface }]}>
            {entry.key}
          </Text>
        )}
      </View>
      <View style={[styles.block, styles.valueBlock]}>
        <Text style={label}>value</Text>
        <TextInputExt
          {...PLAIN_INPUT}
          mode="outlined"
          multiline
          scrollEnabled
          accessibilityLabel="value"
          placeholder="输入 value"
          value={value}
          onChangeText={setValue}
          style={[styles.field, styles.value]}
        />
      </View>
      <BottomBar>
        {!entry.isNew && (
          <BarButton
            mode="outlined"
            label="删除"
            textColor={colors.menuDelete}
            onPress={askToDelete}
          />
        )}
        <BarButton mode="contained" label="保存" onPress={() => guard(save)} />
      </BottomBar>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  block: { gap: 4, paddingHorizontal: 16, paddingVertical: 8, backgroundColor: '#FFFFFF' },
  valueBlock: { flex: 1 },
  label: { fontSize: 13, lineHeight: 20 },
  key: { fontSize: 15, lineHeight: 22 },
  field: { backgroundColor: '#FFFFFF' },
  value: { flex: 1, minHeight: 200, fontSize: 13, textAlignVertical: 'top' },
});
