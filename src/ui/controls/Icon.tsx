import Entypo from '@expo/vector-icons/Entypo';
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import SimpleLineIcons from '@expo/vector-icons/SimpleLineIcons';
import type { ComponentProps } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

export type MaterialIconName = ComponentProps<typeof MaterialCommunityIcons>['name'];
export type IoniconName = ComponentProps<typeof Ionicons>['name'];

/** An icon's font family and its name in that family. */
export type IconRef =
  | { family?: 'material'; name: MaterialIconName }
  | { family: 'ionicons'; name: IoniconName }
  | { family: 'line'; name: ComponentProps<typeof SimpleLineIcons>['name'] }
  | { family: 'glyph'; name: ComponentProps<typeof Entypo>['name'] };

export type IconProps = IconRef & {
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
  testID?: string;
};

/**
 * Loads the most used icon fonts at startup, so that icons appear together with the first page. A
 * browser tries to load each font once, so icons that first appear offline would stay missing.
 */
export function loadIconFonts(): void {
  for (const family of [Ionicons, MaterialCommunityIcons, SimpleLineIcons]) {
    family.loadFont().catch(() => {}); // on a phone, icons load their font again when they mount
  }
}

export function Icon(props: IconProps) {
  const { colors } = useTheme();
  const look = {
    size: props.size ?? 24,
    color: props.color ?? colors.onSurface,
    style: props.style,
    testID: props.testID,
    accessible: false,
    'aria-hidden': true,
  };
  switch (props.family) {
    case 'ionicons':
      return <Ionicons name={props.name} {...look} />;
    case 'line':
      return <SimpleLineIcons name={props.name} {...look} />;
    case 'glyph':
      return <Entypo name={props.name} {...look} />;
    default:
      return <MaterialCommunityIcons name={props.name} {...look} />;
  }
}
