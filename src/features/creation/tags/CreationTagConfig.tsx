import { useQuery } from '@tanstack/react-query';
import { memo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  CHIP_SLOP,
  creationFormSharedStyles,
} from '@/features/creation-kit/form/creationFormSharedStyles';
import { DraftSectionGroup } from '@/features/creation-kit/form/DraftSectionGroup';
import { apiChatGetAgentTagList } from '@/features/works/api';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentMode } from '@/shared/chat/sessions';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import {
  CREATION_CONTENT_TAG_MAX_COUNT,
  CREATION_CONTENT_TAG_MIN_COUNT,
} from '@/shared/creation/types';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { useTheme } from '@/ui/theme/useTheme';
import { TypedTagRow } from './TypedTagRow';
import { useTypedTags } from './useTypedTags';

const COLLAPSED_TAG_COUNT = 10;
const COUNT_RANGE = `${CREATION_CONTENT_TAG_MIN_COUNT}~${CREATION_CONTENT_TAG_MAX_COUNT}`;

type CreationTagConfigProps = {
  mode: AgentMode;
  selectedTagIds: readonly string[];
  onSelectedTagIdsChange: (ids: string[]) => void;
  disabled?: boolean;
  /** Whether the work needs a minimum number of tags, as public works do. */
  requireMinCount?: boolean;
};

/** Lets the author choose the tags under which a work is found. */
export const CreationTagConfig = memo(function CreationTagConfig({
  mode,
  selectedTagIds,
  onSelectedTagIdsChange,
  disabled = false,
  requireMinCount = true,
}: CreationTagConfigProps) {
  const { colors } = useTheme();
  const [isOpen, setIsOpen] = useState(true);
  const [isExpanded, setIsExpanded] = useState(false);
  // The height of the chosen tags, initially one row. When it changes, the recommended tags move.
  const [chosenHeight, setChosenHeight] = useState(32);
  const typed = useTypedTags();
  const [agentMode] = useState(mode);
  const {
    data: tags = [],
    isError,
    refetch,
  } = useQuery({
    queryKey: ['creation-tags', agentMode],
    queryFn: () => apiChatGetAgentTagList({ params: { agentMode } }),
  });

  const count = selectedTagIds.length + typed.tags.length;
  const isFull = count >= CREATION_CONTENT_TAG_MAX_COUNT;
  const isSelected = (id: string) => selectedTagIds.includes(id);
  const shown = isExpanded ? tags : tags.slice(0, COLLAPSED_TAG_COUNT);

  return (
    <DraftSectionGroup title="配置标签" expanded={isOpen} onToggle={() => setIsOpen(!isOpen)}>
      {!UNSUPPORT_FEATURES.CREATION.MANUAL_TAG_INPUT && (
        <TypedTagRow
          text={typed.text}
          onChangeText={typed.setText}
          onAdd={() => !isFull && typed.add()}
          disabled={disabled}
        />
      )}
      {count > 0 ? (
        <View
          onLayout={({ nativeEvent }) => setChosenHeight(nativeEvent.layout.height)}
          style={styles.chips}
        >
          {tags
            .filter((tag) => isSelected(tag.tag_id))
            .map(({ tag_id, name }) => (
              <ChosenTag
                key={tag_id}
                name={name}
                disabled={disabled}
                onRemove={() =>
                  onSelectedTagIdsChange(selectedTagIds.filter((chosen) => chosen !== tag_id))
                }
              />
            ))}
          {typed.tags.map((name) => (
            <ChosenTag
              key={`#${name}`}
              name={name}
              disabled={disabled}
              onRemove={() => typed.remove(name)}
            />
          ))}
          {/* Removing a tag moves the next one below the finger. */}
          <DoubleTapShield key={count} />
        </View>
      ) : (
        <Text style={[styles.hint, { color: colors.textMuted }]}>
          {requireMinCount
            ? `请选择 ${COUNT_RANGE} 个标签`
            : `可选，公开发布时需选择 ${COUNT_RANGE} 个标签`}
        </Text>
      )}
      <Text style={[styles.subtitle, { color: colors.textSecondaryOnLight }]}>推荐</Text>
      <View style={styles.chips}>
        {shown.map(({ tag_id, name }) => {
          const selected = isSelected(tag_id);
          const isLocked = disabled || selected || isFull;
          return (
            <TrackReport key={tag_id} name="选择推荐创作标签" event={TrackEventType.Click}>
              <PressableExt
                accessibilityLabel={selected ? `${name}，已选` : name}
                accessibilityState={{ selected }}
                hasStateInLabel
                disabled={isLocked}
                hitSlop={CHIP_SLOP}
                onPress={() => onSelectedTagIdsChange([...selectedTagIds, tag_id])}
                style={({ pressed }) => [
                  creationFormSharedStyles.chip,
                  selected && styles.tinted,
                  pressed && styles.pressed,
                  isLocked && !selected && styles.disabled,
                ]}
              >
                <Text style={creationFormSharedStyles.chipText}>{name}</Text>
              </PressableExt>
            </TrackReport>
          );
        })}
        {tags.length > COLLAPSED_TAG_COUNT && (
          <TextButton
            label={isExpanded ? '收起标签' : '展开标签'}
            icon={isExpanded ? 'chevron-up' : 'chevron-down'}
            onPress={() => setIsExpanded(!isExpanded)}
          />
        )}
        {isError && tags.length === 0 && (
          <TextButton label="重新加载" icon="refresh" onPress={() => void refetch()} />
        )}
        <DoubleTapShield key={`${isExpanded} ${chosenHeight}`} />
      </View>
    </DraftSectionGroup>
  );
});

type ChosenTagProps = { name: string; disabled: boolean; onRemove: () => void };

function ChosenTag({ name, disabled, onRemove }: ChosenTagProps) {
  const { colors } = useTheme();
  return (
    <PressableExt
      accessibilityLabel={`删除标签 ${name}`}
      disabled={disabled}
      hitSlop={CHIP_SLOP}
      onPress={onRemove}
      style={({ pressed }) => [
        creationFormSharedStyles.chip,
        { borderColor: colors.primary, backgroundColor: colors.primary },
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <Text style={[creationFormSharedStyles.chipText, { color: colors.onPrimary }]}>
        {`${name} ×`}
      </Text>
    </PressableExt>
  );
}

type TextButtonProps = {
  label: string;
  icon: 'chevron-up' | 'chevron-down' | 'refresh';
  onPress: () => void;
};

function TextButton({ label, icon, onPress }: TextButtonProps) {
  const { colors } = useTheme();
  return (
    <PressableExt
      accessibilityLabel={label}
      hitSlop={CHIP_SLOP}
      onPress={onPress}
      style={styles.textButton}
    >
      <Text style={[creationFormSharedStyles.chipText, { color: colors.textSecondaryOnLight }]}>
        {label}
      </Text>
      <Icon name={icon} size={16} color={colors.textSecondaryOnLight} />
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  // As high as one row of tags, so that the recommended tags stay in place.
  hint: { paddingVertical: 6, fontSize: 13, lineHeight: 20 },
  subtitle: { fontSize: 13, lineHeight: 18 },
  tinted: { borderColor: 'transparent', backgroundColor: 'rgba(255, 45, 120, 0.16)' },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.4 },
  textButton: { flexDirection: 'row', alignItems: 'center', gap: 4, height: 32 },
});
