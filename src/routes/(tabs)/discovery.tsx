import { DiscoveryScreen } from '@/features/discovery/DiscoveryScreen';

export default DiscoveryScreen;
