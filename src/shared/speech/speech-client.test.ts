import { SpeechClient, SpeechConnectionError, type SpeechSynthesisRequest } from './speech-client';

const body: SpeechSynthesisRequest = {
  voiceMaterialId: '7',
  platform: 'volc',
  model: 'seed-tts-2.0',
  voiceId: 'zh_1',
  text: '你好',
  format: 'pcm',
  sampleRate: 24000,
  rate: 1,
  pitch: 1,
  volume: 50,
};

let token = 'first';
const client = SpeechClient.create({
  getBaseUrl: () => 'https://server.example/api',
  getAuthHeaders: async () => ({ Authorization: `Bearer ${token}` }),
});

function mockResponse(response: Response) {
  return jest.spyOn(globalThis, 'fetch').mockResolvedValue(response);
}

function audioResponse(content: BodyInit, headers: Record<string, string> = {}) {
  return new Response(content, { headers: { 'content-type': 'Audio/L16', ...headers } });
}

async function readAll(chunks: AsyncIterable<Uint8Array>) {
  const bytes: number[] = [];
  for await (const chunk of chunks) bytes.push(...chunk);
  return bytes;
}

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

test('streams the audio of a request with the current authorisation', async () => {
  const fetchMock = mockResponse(
    audioResponse(new Uint8Array([1, 2, 3]), {
      'x-speech-request-id': 'r1',
      'x-speech-native-stream': 'True',
      'x-speech-cache-hit': 'true',
    }),
  );
  token = 'second';
  const { stream } = await client.synthesize({ mode: 'stream', body });

  const [uri, request] = fetchMock.mock.calls[0] ?? [];
  expect(uri).toBe('https://server.example/api/speech/synthesize-stream');
  expect(request).toMatchObject({ method: 'POST', headers: { Authorization: 'Bearer second' } });
  expect(JSON.parse(String(request?.body))).toEqual(body);
  expect(stream).toMatchObject({ requestId: 'r1', nativeStream: false, cacheHit: true });
  expect(stream && (await readAll(stream.chunks))).toEqual([1, 2, 3]);
});

test.each([
  ['{"success":false,"error":" 能量不足 "}', '能量不足', '能量不足'],
  ['{"error":" "}', '{"error":" "}', '语音流响应不是音频'],
  ['Bad Gateway', 'Bad Gateway', '语音流响应不是音频'],
])('rejects the response %s, which is not audio', async (text, refusalMessage, notAudioMessage) => {
  mockResponse(new Response(text, { status: 502 }));
  await expect(client.synthesize({ mode: 'stream', body })).rejects.toThrow(
    new Error(refusalMessage),
  );

  mockResponse(new Response(text));
  await expect(client.synthesize({ mode: 'stream', body })).rejects.toThrow(
    new Error(notAudioMessage),
  );
});

test.each([
  new Response(null, { status: 504 }),
  Response.json({ success: false, error: '' }, { status: 500 }),
])('treats an error response without text as a broken connection', async (response) => {
  mockResponse(response);
  const synthesis = client.synthesize({ mode: 'stream', body });
  await expect(synthesis).rejects.toBeInstanceOf(SpeechConnectionError);
});

test('returns the data of a buffered response or throws its error', async () => {
  mockResponse(Response.json({ success: true, data: { id: 1 }, error: null }));
  expect(await client.synthesize({ mode: 'buffered', body })).toMatchObject({ data: { id: 1 } });

  mockResponse(Response.json({ success: false, error: '音色不存在' }));
  await expect(client.synthesize({ mode: 'buffered', body })).rejects.toThrow('音色不存在');
});

test('a broken connection rejects the chunks, unless they were cancelled', async () => {
  const openConnection = () => {
    let breakConnection = () => {};
    const content = new ReadableStream({
      start(controller) {
        breakConnection = () => controller.error(new Error('连接中断'));
      },
    });
    return { response: audioResponse(content), breakConnection };
  };

  const lost = openConnection();
  const lostStream = await SpeechClient.createStream(lost.response);
  lost.breakConnection();
  await expect(readAll(lostStream.chunks)).rejects.toThrow('连接中断');

  const cancelled = openConnection();
  const cancelledStream = await SpeechClient.createStream(cancelled.response);
  cancelled.breakConnection();
  const cancellation = cancelledStream.cancel();
  expect(cancelledStream.cancel()).toBe(cancellation);
  await expect(cancellation).resolves.toBeUndefined();
  expect(await readAll(cancelledStream.chunks)).toEqual([]);
});
