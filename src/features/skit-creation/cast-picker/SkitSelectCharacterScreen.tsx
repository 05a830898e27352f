import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useAddressedWork } from '@/features/creation/open-editor/useAddressedWork';
import { CreationFormHeader } from '@/features/creation-kit/form/CreationFormHeader';
import { EditorLoading } from '@/features/creation-kit/form/EditorLoading';
import { useWorkPage } from '@/features/creation-kit/session/useWorkPage';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { SearchBar } from '@/ui/controls/SearchBar';
import { TabRow } from '@/ui/controls/TabRow';
import { useBottomInset } from '@/ui/navigation/systemButtons';
import { useTheme } from '@/ui/theme/useTheme';
import { CreateNewCharacterRow } from './CreateNewCharacterRow';
import { SelectAgentList } from './SelectAgentList';
import { SelectCharacterTab } from './selectAgentRows';
import { useCastSelection } from './useCastSelection';
import { useSkitSelectCharacterActions } from './useSkitSelectCharacterActions';

const TABS = [
  { key: SelectCharacterTab.Chatted, label: '我聊过的', trackName: '切换我聊过的' },
  { key: SelectCharacterTab.Mine, label: '自建', trackName: '切换自建' },
  { key: SelectCharacterTab.Public, label: '他人公开', trackName: '切换他人公开' },
];

type CastPickerProps = { replaceCharacterId?: string; forkUserId?: string };
type SkitSelectCharacterScreenProps = { searchParams: CastPickerProps & { workId?: string } };

/** Adds characters to the cast of the open story, or replaces a member. */
export function SkitSelectCharacterScreen({
  searchParams: { workId, ...props },
}: SkitSelectCharacterScreenProps) {
  const openWorkId = useSkitCreateStore((state) => state.skitUserId);
  const isReady = useAddressedWork(openWorkId, props.forkUserId ?? workId);
  return isReady ? <CastPicker {...props} /> : <EditorLoading />;
}

function CastPicker({ replaceCharacterId, forkUserId }: CastPickerProps) {
  useWorkPage(useSkitCreateStore);
  const { colors } = useTheme();
  const bottom = useBottomInset();
  const [tab, setTab] = useState<SelectCharacterTab>(SelectCharacterTab.Chatted);
  const [keyword, setKeyword] = useState('');
  const { onSelect, ...selection } = useCastSelection(replaceCharacterId);
  const { boundAgentIds, selectedIds } = selection;
  const { confirming, handleConfirm, handleCreateNew } = useSkitSelectCharacterActions({
    ...selection,
    replaceCharacterId,
    forkUserId,
  });

  return (
    <View style={[styles.page, { paddingBottom: bottom, backgroundColor: colors.background }]}>
      <CreationFormHeader
        title={replaceCharacterId ? '替换角色' : '角色'}
        sideWidth={84}
        rightSlot={
          <ConfirmButton
            label={describeChoice(selectedIds.length, Boolean(replaceCharacterId))}
            disabled={selectedIds.length === 0 || confirming}
            onPress={handleConfirm}
          />
        }
      />
      <SearchBar placeholder="搜索角色名" onSubmit={setKeyword} style={styles.search} />
      <TabRow look="segments" tabs={TABS} selected={tab} onSelect={setTab} style={styles.tabs} />
      {tab === SelectCharacterTab.Mine && (
        <CreateNewCharacterRow disabled={confirming} onPress={handleCreateNew} />
      )}
      <SelectAgentList
        key={`${tab}:${keyword}`}
        tab={tab}
        keyword={keyword}
        boundAgentIds={boundAgentIds}
        selectedIds={selectedIds}
        onSelect={onSelect}
      />
    </View>
  );
}

function describeChoice(count: number, isReplacing: boolean): string {
  if (count === 0) return '确定';
  return isReplacing ? '替换' : `确定(${count})`;
}

type ConfirmButtonProps = { label: string; disabled: boolean; onPress: () => void };

function ConfirmButton({ label, disabled, onPress }: ConfirmButtonProps) {
  const { colors } = useTheme();
  return (
    <TrackReport name="确认参演角色" event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={label}
        disabled={disabled}
        onPress={onPress}
        style={styles.confirm}
      >
        <Text
          style={[styles.confirmLabel, { color: disabled ? colors.textMuted : colors.primary }]}
        >
          {label}
        </Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  search: { marginHorizontal: 16, marginVertical: 8 },
  tabs: { marginHorizontal: 16, marginBottom: 8 },
  // Wide enough for every label, so that the title doesn't move.
  confirm: { width: 84, height: 48, justifyContent: 'center', paddingRight: 16 },
  confirmLabel: { fontSize: 15, lineHeight: 22, fontWeight: '600', textAlign: 'right' },
});
