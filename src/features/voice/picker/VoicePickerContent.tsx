import { Fragment, type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { VoiceChoice } from '@/shared/creation/types';
import {
  VOICE_MATERIAL_DEFAULT_PREVIEW_TEXT,
  VOICE_MATERIAL_PREVIEW_TEXT_MAX_LEN,
} from '@/shared/speech/voice-material';
import { SearchBar } from '@/ui/controls/SearchBar';
import { TabRow } from '@/ui/controls/TabRow';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { TextEditDialog } from '@/ui/overlays/editDialog/TextEditDialog';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { openVoiceCloneSheet } from '../clone/openVoiceCloneSheet';
import { mapParamsToUiEffect, mapUiEffectToParams } from '../effects/voiceUiEffect';
import { useSamePage } from '../rows/useSamePage';
import { useVoiceLibraryMoreActions } from '../rows/useVoiceLibraryMoreActions';
import { VoiceLibraryRow } from '../rows/VoiceLibraryRow';
import { AgentVoicePanel } from './AgentVoicePanel';
import { OwnVoiceButtons } from './OwnVoiceButtons';
import type { VoicePickerLayout, VoicePickerParams } from './types';
import { useVoiceAudition } from './useVoiceAudition';
import { NO_FILTER, useVoiceLists } from './useVoiceLists';
import { useVoiceSelection } from './useVoiceSelection';
import { VoiceFilterRow } from './VoiceFilterRow';
import { VoicePickerApplyFooter } from './VoicePickerApplyFooter';

const TABS = [
  { key: 'official', label: '官方音色库', trackName: '切换官方音色库' },
  { key: 'mine', label: '我的素材', trackName: '切换我的音色素材' },
] as const;
type VoiceTab = (typeof TABS)[number]['key'];

const TYPING_PAUSE_MS = 300;

type VoicePickerContentProps = {
  params: VoicePickerParams;
  /** Set only in a sheet, whose caller waits for the choice. */
  resolve?: (choice: VoiceChoice) => void;
  layout?: VoicePickerLayout;
  /** The page's header. The picker renders it, so that the picker's dialogs cover it too. */
  header?: ReactNode;
};

export function VoicePickerContent({
  params: { source, initial, onVoiceDeleted },
  resolve,
  layout = 'sheet',
  header,
}: VoicePickerContentProps) {
  const { colors } = useTheme();
  const canApply = isVoicePickerApplyLayout(layout);
  const [effect, setEffect] = useState(() => mapParamsToUiEffect(initial?.effect_params));
  const [tab, setTab] = useState<VoiceTab>('official');
  const [keyword, setKeyword] = useState('');
  const [gender, setGender] = useState(NO_FILTER);
  const [ageGroup, setAgeGroup] = useState(NO_FILTER);
  const { official, own } = useVoiceLists({ keyword, gender, ageGroup });
  const searchTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const searchAfterTyping = (text: string) => {
    clearTimeout(searchTimer.current);
    searchTimer.current = setTimeout(() => setKeyword(text.trim()), TYPING_PAUSE_MS);
  };

  const selection = useVoiceSelection(initial);
  const selected = selection.mixedVoices[0]?.voice;
  const addedId = (selected ?? selection.pendingVoice)?.voice_material_id;

  const [previewText, setPreviewText] = useState(VOICE_MATERIAL_DEFAULT_PREVIEW_TEXT);
  const [isEditingText, setIsEditingText] = useState(false);
  const { isAuditioning, toggleAudition } = useVoiceAudition();

  const { openMoreActions, moreActionsDialog } = useVoiceLibraryMoreActions({
    onRenamed: ({ voice: { voice_material_id }, displayName }) => {
      selection.rename(voice_material_id, displayName);
      own.updateItem(
        (row) => row.voice_material_id === voice_material_id,
        (row) => ({ ...row, display_name: displayName }),
      );
    },
    onDeleted: ({ voice_material_id }) => {
      selection.forget(voice_material_id);
      onVoiceDeleted?.(voice_material_id);
      own.removeItem((row) => row.voice_material_id === voice_material_id);
    },
  });

  const guard = usePressGuard();
  const createPageCheck = useSamePage();
  const cloneVoice = () =>
    guard(async () => {
      const isWanted = createPageCheck();
      const result = await openVoiceCloneSheet({
        source: source ?? 'voice-picker',
        onCloningEnd: () => void own.refresh(),
      });
      if (!result.ok) return;
      setTab('mine');
      await selection.selectById(result.data.voice_material_id);
      if (isWanted()) message.success('音色创建成功');
    });

  const apply = () => {
    if (!selected) return message.error('请至少添加一个音色');
    resolve?.({
      voice_material_id: selected.voice_material_id,
      display_name: selected.display_name,
      effect_params: mapUiEffectToParams(effect.pitch, effect.speed),
    });
  };

  const isOwnTab = tab === 'mine';
  const list = isOwnTab ? own : official;
  // In a sheet, a portal lets the dialogs cover the sheet's header too. On a page, they stay within
  // the page.
  const DialogPlace = canApply ? OverlayPortal : Fragment;
  // The first selected voice makes the list's header grow, which moves the rows. Rendered inside the
  // list, so that the user can scroll at once.
  const shield = <DoubleTapShield key={String(Boolean(addedId))} />;
  return (
    <View style={[styles.root, { backgroundColor: canApply ? colors.surface : colors.background }]}>
      {header}
      <PaginatedList
        pagination={list}
        keyExtractor={(voice) => voice.voice_material_id}
        emptyText={isOwnTab ? '暂无我的素材' : '暂无官方音色'}
        emptyIcon="account-voice"
        emptyComponent={
          list.hasFailed ? <LoadFailure text="音色加载失败" onRetry={list.refresh} /> : undefined
        }
        searchKeyword={keyword}
        renderItem={(voice) => (
          <View>
            <VoiceLibraryRow
              voice={voice}
              added={voice.voice_material_id === addedId}
              onAddPress={selection.select}
              onMorePress={isOwnTab ? openMoreActions : undefined}
            />
            {shield}
          </View>
        )}
        listProps={{
          style: styles.list,
          // Keeps the rows of a scrolled list in place when a selection makes the header grow.
          maintainVisibleContentPosition: { minIndexForVisible: 0, autoscrollToTopThreshold: 8 },
          ListHeaderComponent: (
            <View style={styles.head}>
              <AgentVoicePanel
                mixedVoices={selection.mixedVoices}
                pendingVoice={selection.pendingVoice}
                pitch={effect.pitch}
                speed={effect.speed}
                showEffectControls={canApply}
                previewLoading={isAuditioning}
                onEditTextPress={() => setIsEditingText(true)}
                onPreviewPress={() =>
                  void toggleAudition({ voice: selected, effect, text: previewText })
                }
                onRemove={selection.clear}
                onPitchChange={(pitch) => setEffect((now) => ({ ...now, pitch }))}
                onSpeedChange={(speed) => setEffect((now) => ({ ...now, speed }))}
              />
              <TabRow tabs={TABS} selected={tab} onSelect={setTab} selectedColor={colors.primary} />
              <SearchBar
                placeholder="搜索音色名称或标签"
                clearLabel="清空搜索"
                onChangeText={searchAfterTyping}
                style={styles.search}
              />
              {isOwnTab ? (
                <OwnVoiceButtons onClonePress={() => void cloneVoice()} />
              ) : (
                <VoiceFilterRow
                  gender={gender}
                  ageGroup={ageGroup}
                  onGenderChange={setGender}
                  onAgeGroupChange={setAgeGroup}
                />
              )}
              {shield}
            </View>
          ),
        }}
      />
      {canApply && <VoicePickerApplyFooter disabled={!selected} onPress={apply} />}
      <DialogPlace>
        {moreActionsDialog}
        <TextEditDialog
          visible={isEditingText}
          title="编辑试听文本"
          placeholder="请输入试听文本"
          multiline
          maxLength={VOICE_MATERIAL_PREVIEW_TEXT_MAX_LEN}
          initialValue={previewText}
          onConfirm={async (text) => {
            setPreviewText(text.trim());
            setIsEditingText(false);
          }}
          onCancel={() => setIsEditingText(false)}
        />
      </DialogPlace>
    </View>
  );
}

/** Whether the user can apply a voice, not only browse. */
export function isVoicePickerApplyLayout(layout: VoicePickerLayout): boolean {
  return layout === 'sheet';
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  list: { flex: 1 },
  search: { marginHorizontal: 16 },
  head: { gap: 8, paddingBottom: 8 },
});
