import { fakeServer } from '@/platform/server/fakeServer';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { buildDeleteBlueprintConfirmContent } from './buildDeleteBlueprintConfirmContent';
import { confirmDeleteCreationBlueprint } from './confirmDeleteCreationBlueprint';

const firstSentence = (...titles: string[]) =>
  buildDeleteBlueprintConfirmContent({
    baseContent: '确定吗？',
    skits: titles.map((nickname) => ({ nickname })),
  }).split('。')[0];

test.each([
  [[], '确定吗？'],
  [['甲', ''], '以下剧本引用了该角色：甲、未命名剧本'],
  [['一', '二', '三', '四', '五'], '以下剧本引用了该角色：一、二、三、四、五'],
  [['一', '二', '三', '四', '五', '六'], '以下剧本引用了该角色：一、二、三、四、五等共 6 部'],
])('mentions the stories %j that use the character', (titles, text) => {
  expect(firstSentence(...titles)).toBe(text);
});

test('asks about the work that was tapped last, even if an earlier response arrives late', async () => {
  const late = new PromiseDefer<object>();
  const response = { data: { skits: [] } };
  fakeServer(({ params }) => (params.targetUserId === '1' ? late.promise : response));
  const earlier = confirmDeleteCreationBlueprint({ targetUserId: '1', name: '甲' });
  await confirmDeleteCreationBlueprint({ targetUserId: '2', name: '乙' });
  late.resolve(response);
  await earlier;
  expect(useDialogStore.getState().options?.content).toBe('「乙」删除后不可恢复。确定删除？');
});
