import { generateChatMessageId, generateId, generateShortId, generateTransactionId } from './ids';

test('ids have their prefix and length', () => {
  expect(generateShortId()).toMatch(/^[\w-]{8}$/);
  expect(generateId('evt', 21)).toMatch(/^evt_[\w-]{21}$/);
  expect(generateTransactionId()).toMatch(/^TXN_[\w-]{20}$/);
  expect(generateChatMessageId('front')).toMatch(/^front:[\w-]{21}$/);
});
