import { useNavigation } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { MiniPhoneNavigator } from '@/features/phone-navigator/MiniPhoneNavigator';
import { useMiniPhoneSkitUserId } from '@/features/phone-navigator/MiniPhoneSkitScope';
import { Icon } from '@/ui/controls/Icon';
import { useTheme } from '@/ui/theme/useTheme';
import { CONTACT_ICON_SIZE, ContactRow } from './ContactRow';

export function DiscoverFriendsEntry() {
  const { colors } = useTheme();
  const skitUserId = useMiniPhoneSkitUserId();
  const navigation = useNavigation();
  const open = () => {
    // Ignores the second tap of a double tap, when the page is already open.
    if (!navigation.isFocused()) return;
    MiniPhoneNavigator.openApp({ appId: 'minichat', screen: 'discover-friends', skitUserId });
  };
  return (
    <ContactRow
      icon={
        <View style={styles.icon}>
          <Icon name="account-plus" size={24} color="#FFFFFF" />
        </View>
      }
      label="发现好友"
      right={<Icon name="chevron-right" size={20} color={colors.textPlaceholder} />}
      onPress={open}
    />
  );
}

const styles = StyleSheet.create({
  icon: {
    alignItems: 'center',
    justifyContent: 'center',
    width: CONTACT_ICON_SIZE,
    height: CONTACT_ICON_SIZE,
    borderRadius: 4,
    backgroundColor: '#FA9D3B',
  },
});
