import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { firstCharacter } from '@/shared/util/text';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { displayNickname } from '@/ui/display/displayNickname';
import { useTheme } from '@/ui/theme/useTheme';
import { ImageShower } from './ImageShower';
import { resolveImageAddress } from './resolveImageAddress';

type UserAvatarProps = {
  nickname?: string | null;
  avatarUrl?: string | null;
  size?: number;
  shape?: 'square' | 'circle';
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  /** The name for screen readers, used only with `onPress`. */
  accessibilityLabel?: string;
};

export function UserAvatar({
  nickname,
  avatarUrl,
  size = 32,
  shape = 'square',
  style,
  onPress,
  accessibilityLabel = `${displayNickname(nickname)}的头像`,
}: UserAvatarProps) {
  const { primaryContainer, onPrimaryContainer } = useTheme().colors;
  const borderRadius = shape === 'circle' ? size / 2 : 4;
  const hitSlop = Math.max(0, (44 - size) / 2);
  const shapeStyle = { width: size, height: size, borderRadius };

  if (!resolveImageAddress(avatarUrl)) {
    const letter = (
      <Text
        aria-hidden
        allowFontScaling={false}
        style={[styles.letter, { fontSize: size * 0.45, color: onPrimaryContainer }]}
        numberOfLines={1}
      >
        {firstCharacter(displayNickname(nickname)).toUpperCase()}
      </Text>
    );
    const letterBoxStyle = [
      styles.box,
      styles.letterBox,
      { backgroundColor: primaryContainer },
      shapeStyle,
      style,
    ];
    if (!onPress) return <View style={letterBoxStyle}>{letter}</View>;
    return (
      <TouchableOpacityExt
        accessibilityLabel={accessibilityLabel}
        hitSlop={hitSlop}
        style={[letterBoxStyle, styles.unclippedBox]}
        onPress={onPress}
      >
        {letter}
      </TouchableOpacityExt>
    );
  }

  const boxStyle = [styles.box, shapeStyle, style];
  const picture = (
    <ImageShower
      uri={avatarUrl}
      mediaScene="avatar"
      imageStyle={{ width: size, height: size }}
      borderRadius={borderRadius}
      mediaSize={size}
      disableRetry
      pressableStyle={[{ width: size, height: size }, style]} // otherwise rows stretch the button
      containerStyle={[styles.box, shapeStyle]}
      hitSlop={hitSlop}
      accessibilityLabel={accessibilityLabel}
      alwaysPressable
      onPress={onPress}
    />
  );
  return onPress ? picture : <View style={boxStyle}>{picture}</View>;
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  /** In a browser, a clipping box would cut off the touch area that `hitSlop` adds. */
  unclippedBox: { overflow: 'visible' },
  letterBox: {
    alignItems: 'center',
    justifyContent: 'center',
  },
  letter: { fontWeight: '500' },
});
