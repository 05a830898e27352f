import { DiscoveryScreen } from '@/features/discovery/browse/DiscoveryScreen';
import { makePage } from '@/shell/makePage';

export default makePage(() => <DiscoveryScreen pageTitle="发现" />);
