import type { WorkOverview, WorkOverviewCharacter } from '@/shared/works/records';
import { collectSpeakerAvatars, resolveWorkHint } from './workRules';

const work = (fields: Partial<WorkOverview>) => fields as WorkOverview;

test.each([
  ['creator', '该作品公开上架未通过：封面模糊', 'error'],
  ['viewer with a changed copy', expect.stringContaining('修改设定'), 'info'],
])('a rejected version shows the %s the right hint', (viewer, message, type) => {
  const hint = resolveWorkHint(
    work({
      is_blueprint_creator_viewer: viewer === 'creator',
      pending_review_version_status: 'rejected',
      review_result: { rejected_reason: ' 封面模糊 ' },
      viewer_has_fork_custom_settings: true,
    }),
  );
  expect(hint).toEqual({ message, type });
});

test("takes the opening's avatars from the cast of a story, or from the character itself", () => {
  const cast = [
    { nickname: ' 三娘 ', avatar_url: '', portrait_url: 'old' },
    { nickname: '三娘', avatar_url: ' new ', portrait_url: 'old' },
    { nickname: '崔九', avatar_url: ' ', portrait_url: '' },
  ] as WorkOverviewCharacter[];
  const story = work({ agent_mode: 'skit', nickname: '客栈', avatar_url: 'a', characters: cast });
  expect([...collectSpeakerAvatars(story)]).toEqual([['三娘', 'new']]);
  const character = work({ ...story, agent_mode: 'character' });
  expect([...collectSpeakerAvatars(character)]).toEqual([['客栈', 'a']]);
});
