import { fireEvent, screen } from '@testing-library/react-native';
import * as device from '@/platform/device/location';
import { sleep } from '@/shared/util/timing';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { press, renderOverlayHosts, settle } from '@/ui/overlays/renderOverlayHosts';
import { message } from '@/ui/overlays/toast/message';
import { buildPlaceFromGeocode } from './buildPlaceFromGeocode';
import { ChatLocation } from './ChatLocation';

jest.mock('@/platform/device/location');
const phone = jest.mocked(device);

const HERE = { latitude: 30.27, longitude: 120.15 };
let location: unknown;

const prompt = async (waitingMs = 0) => {
  location = undefined;
  await settle(async () => {
    location = await ChatLocation.promptSend();
  });
  await settle(() => jest.advanceTimersByTimeAsync(waitingMs));
};

beforeEach(async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockReturnValue();
  phone.readLocationPermission.mockResolvedValue({ granted: true, canAskAgain: true });
  phone.areLocationServicesOn.mockResolvedValue(true);
  phone.readLastPosition.mockResolvedValue(HERE);
  phone.reverseGeocode.mockResolvedValue([{ name: '断桥', formattedAddress: '杭州市北山街' }]);
  await renderOverlayHosts();
});
afterEach(async () => {
  await settle(dialog.hide);
  await settle(message.destroy);
});

test('lets the user correct the name before the location is sent', async () => {
  await prompt();
  await fireEvent.changeText(screen.getByLabelText('地点名称'), ' 断桥边 ');
  await fireEvent.changeText(screen.getByLabelText('详细地址'), '');
  await press('发送');
  expect(location).toEqual({ ...HERE, place: '断桥边', address: '' });
  expect(phone.findCurrentPosition).not.toHaveBeenCalled();

  await prompt();
  await fireEvent.changeText(screen.getByLabelText('地点名称'), ' ');
  await press('发送');
  expect(location).toBeNull();
  expect(screen.getByText('请填写地点名称')).toBeOnTheScreen();
});

test('opens no dialog if the user has left the chat in the meantime', async () => {
  await settle(async () => {
    expect(await ChatLocation.promptSend(() => false)).toBeNull();
  });
  expect(screen.queryByText('发送位置')).toBeNull();
});

test.each([
  ['请先开启系统定位服务', () => phone.areLocationServicesOn.mockResolvedValue(false)],
  ['定位失败，请稍后重试', () => phone.reverseGeocode.mockResolvedValue([])],
  ['定位失败，请稍后重试', () => phone.reverseGeocode.mockResolvedValue([{ region: '浙江' }])],
])('sends nothing and shows "%s"', async (text, spoil) => {
  spoil();
  await prompt();
  expect(location).toBeNull();
  expect(screen.getByText(text)).toBeOnTheScreen();
  expect(screen.queryByText('定位中…')).toBeNull();
});

test.each([
  [1500, 3400, true],
  [1500, 3600, false],
  [4800, 900, true],
  [4800, 1100, false],
  [5100, 0, false],
])('finds a place after %i ms plus %i ms for its name: %s', async (positionMs, nameMs, isFound) => {
  phone.readLastPosition.mockResolvedValue(null);
  phone.findCurrentPosition.mockImplementation(() => sleep(positionMs).then(() => HERE));
  phone.reverseGeocode.mockImplementation(() => sleep(nameMs).then(() => [{ name: '断桥' }]));
  await prompt(7000);
  expect(location).toBe(isFound ? undefined : null); // undefined until the dialog is answered
});

test.each([
  [
    { name: ' ', street: '北山街', streetNumber: '8号', city: '杭州' },
    '北山街 8号',
    '杭州 北山街 8号',
  ],
  [{ district: '西湖区', region: '浙江', city: '杭州' }, '西湖区', '浙江 杭州 西湖区'],
  [{ subregion: '淳安', formattedAddress: ' 千岛湖镇 ' }, '淳安', '千岛湖镇'],
  [{}, '', ''],
])('turns %j into the place "%s"', (found, place, address) => {
  expect(buildPlaceFromGeocode(found)).toEqual({ place, address });
});
