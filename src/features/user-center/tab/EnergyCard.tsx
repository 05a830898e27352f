import { router } from 'expo-router';
import { Text, View } from 'react-native';
import { EnergyIcon } from '@/ui/display/EnergyIcon';
import { UserCenterCard } from '../UserCenterCard';
import { balanceCardStyles as styles } from './balanceCardStyles';
import { PanelLink } from './PanelLink';

const openRecords = () => router.navigate('/energy-records');

export function EnergyCard({ figure }: { figure: string }) {
  return (
    <UserCenterCard
      title={
        <PanelLink
          label="我的能量"
          accessibilityLabel="我的能量，查看记录"
          trackName="个人中心能量标题"
          textStyle={styles.heading}
          onPress={openRecords}
        />
      }
    >
      <View style={styles.balance}>
        <EnergyIcon size={22} />
        <Text adjustsFontSizeToFit numberOfLines={1} style={styles.figure}>
          {figure}
        </Text>
      </View>
      <View style={styles.links}>
        <PanelLink label="消费/奖励记录" trackName="个人中心能量记录" onPress={openRecords} />
      </View>
    </UserCenterCard>
  );
}
