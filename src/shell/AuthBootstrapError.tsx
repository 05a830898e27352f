import { FailurePage } from './FailurePage';

type AuthBootstrapErrorProps = { message: string; onRetry: () => void; onEnterLogin: () => void };

export function AuthBootstrapError({ message, onRetry, onEnterLogin }: AuthBootstrapErrorProps) {
  return (
    <FailurePage
      title="启动失败"
      message={message}
      actions={[
        { label: '重试', onPress: onRetry, testID: 'auth-bootstrap-retry' },
        { label: '进入登录', onPress: onEnterLogin, testID: 'auth-bootstrap-enter-login' },
      ]}
    />
  );
}
