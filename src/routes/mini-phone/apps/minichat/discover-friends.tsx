import { DiscoveryScreen } from '@/features/discovery/browse/DiscoveryScreen';
import { AgentMode } from '@/shared/chat/sessions';
import { makePage } from '@/shell/makePage';

export default makePage(() => (
  <DiscoveryScreen forceAgentMode={AgentMode.Character} pageTitle="发现好友" />
));
