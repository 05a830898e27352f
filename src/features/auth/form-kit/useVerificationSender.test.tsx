import { renderHook, screen } from '@testing-library/react-native';
import { apiClient } from '@/platform/server/apiClient';
import { fakeServer } from '@/platform/server/fakeServer';
import { renderOverlayHosts, settle } from '@/ui/overlays/renderOverlayHosts';
import { useVerificationSender } from './useVerificationSender';

beforeEach(() => {
  jest.useFakeTimers();
});

test.each([
  [{}, '验证码已发送', '60s'],
  [{ success: false, error: '今天发得太多了' }, '今天发得太多了', '获取验证码'],
  [{ status: 403, error: '账号已停用' }, '账号已停用', '获取验证码'],
])(
  'a double tap with the response %j shows "%s" and leaves the button at "%s"',
  async (response, text, label) => {
    const requests = fakeServer(() => response);
    const { result } = await renderHook(() =>
      useVerificationSender({
        sendRequest: ({ bodyParams }) => apiClient.post('/auth/sendPhoneVerification', bodyParams),
        buildSendParams: () => ({ bodyParams: { phone: '13800000001' } }),
      }),
    );
    await renderOverlayHosts();
    await settle(() => {
      void result.current.handleSendCode();
      void result.current.handleSendCode();
    });
    expect(screen.getByText(text)).toBeOnTheScreen();
    expect(result.current.sendCodeLabel).toBe(label);
    expect(requests).toHaveLength(1);
  },
);
