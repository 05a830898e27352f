import { renderHook } from '@testing-library/react-native';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import { usePageSheetStore } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { useResumePageSheetOnReturn } from './useResumePageSheetOnReturn';

let route = { path: '', sessionId: '' };
jest.mock('expo-router', () => ({
  usePathname: () => route.path,
  useGlobalSearchParams: () => ({ sessionId: route.sessionId }),
}));

test('resumes a suspended sheet only on the page of its own story', async () => {
  route = { path: '/skit', sessionId: 'a' };
  const { rerender } = await renderHook(useResumePageSheetOnReturn);
  const goTo = async (path: string, sessionId = '') => {
    route = { path, sessionId };
    await rerender(undefined);
    return usePageSheetStore.getState().suspended;
  };
  pageSheet.suspend();
  expect(await goTo('/skit', 'a')).toBe(true);
  expect(await goTo('/creation-portrait')).toBe(true);
  expect(await goTo('/skit', 'b')).toBe(true);
  expect(await goTo('/skit', 'a')).toBe(false);
});
