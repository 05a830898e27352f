import { memo, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ClickableInfoTooltip } from '@/ui/display/ClickableInfoTooltip';
import { useTheme } from '@/ui/theme/useTheme';
import { creationFormSharedStyles } from './creationFormSharedStyles';

type DraftSectionGroupProps = {
  title: string;
  /** A short muted remark after the title. */
  titleMark?: string;
  /** An explanation that opens from an icon. */
  tipText?: string;
  expanded: boolean;
  onToggle: () => void;
  children: ReactNode;
};

/** A collapsible section. Its content is unmounted while collapsed and loses its local state. */
export const DraftSectionGroup = memo(function DraftSectionGroup({
  title,
  titleMark,
  tipText,
  expanded,
  onToggle,
  children,
}: DraftSectionGroupProps) {
  const { colors } = useTheme();
  return (
    <View style={creationFormSharedStyles.section}>
      <PressableExt
        accessibilityLabel={`${expanded ? '收起' : '展开'}${title}`}
        accessibilityState={{ expanded }}
        onPress={onToggle}
        style={({ pressed }) => [styles.header, pressed && styles.pressed]}
      >
        <View style={styles.titleCluster}>
          <Text
            numberOfLines={1}
            style={[creationFormSharedStyles.sectionTitle, styles.shrinkingTitle]}
          >
            {title}
            {titleMark && <Text style={creationFormSharedStyles.optionalMark}> {titleMark}</Text>}
          </Text>
          {tipText && (
            <ClickableInfoTooltip
              text={tipText}
              placement="top"
              accessibilityLabel={`${title}说明`}
            />
          )}
        </View>
        <Icon
          name={expanded ? 'chevron-up' : 'chevron-down'}
          size={20}
          color={colors.textSecondaryOnLight}
        />
      </PressableExt>
      {expanded && children}
    </View>
  );
});

const styles = StyleSheet.create({
  // Enlarges the touch area without taking up more space.
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginVertical: -11 },
  pressed: { opacity: 0.55 },
  titleCluster: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  shrinkingTitle: { flexShrink: 1 },
});
