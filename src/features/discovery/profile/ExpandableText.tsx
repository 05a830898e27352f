import { useEffect, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

type ExpandableTextProps = {
  text: string;
  collapsedLines?: number;
  expandLabel?: string;
  fontSize?: number;
  lineHeight?: number;
};

/** Shows the first lines of a long text until the reader expands it. */
export function ExpandableText({
  text,
  collapsedLines = 3,
  expandLabel = '展开全部',
  fontSize = 14,
  lineHeight = 20,
}: ExpandableTextProps) {
  const [isExpanded, setIsExpanded] = useState(false);
  const [fullHeight, setFullHeight] = useState(0);
  useEffect(() => setIsExpanded(false), [text, collapsedLines]);
  const { fontScale } = useWindowDimensions();
  const isCut = !isExpanded && fullHeight > lineHeight * fontScale * collapsedLines + 1;
  const textStyle = [styles.text, { fontSize, lineHeight }];

  return (
    <View style={styles.block}>
      <Text style={textStyle} numberOfLines={isExpanded ? undefined : collapsedLines}>
        {text}
      </Text>
      {!isExpanded && (
        <View
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          style={styles.measure}
          onLayout={({ nativeEvent }) => setFullHeight(nativeEvent.layout.height)}
        >
          <Text style={textStyle}>{text}</Text>
        </View>
      )}
      {isCut && (
        <TouchableOpacityExt style={styles.expand} onPress={() => setIsExpanded(true)}>
          <Text style={[textStyle, styles.expandLabel]}>{expandLabel}</Text>
        </TouchableOpacityExt>
      )}
    </View>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  block: { flex: 1 },
  text: { color: colors.textPrimaryOnLight },
  measure: { position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
  expand: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center', marginBottom: -12 },
  expandLabel: { color: colors.secondary },
});
