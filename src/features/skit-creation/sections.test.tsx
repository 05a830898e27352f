import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, userEvent } from '@testing-library/react-native';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import type { ComponentType } from 'react';
import { PaperProvider } from 'react-native-paper';
import { CaptureWorkProvider } from '@/features/creation-kit/session/CaptureWorkProvider';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { createSkitCharacterCard } from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { draftWithCast, npc } from '@/shared/creation/skit/test-cast';
import type { SkitDraft, SkitProfile } from '@/shared/creation/types';
import { DialogProvider } from '@/ui/overlays/dialog/DialogProvider';
import { ChaptersSection } from './chapters/ChaptersSection';
import { ScenePreviewSection } from './presentation/ScenePreviewSection';
import { ContentScaleSection } from './setting/ContentScaleSection';
import { NarratorVoiceSection } from './setting/NarratorVoiceSection';
import { PrologueSection } from './setting/PrologueSection';

const store = useSkitCreateStore;
const getProfile = () => store.getState().draft.profile;
const captureWork = () => captureOpening(store);
const press = (label: string) => userEvent.press(screen.getByLabelText(label));

const draftWithProfile = (profile: object): SkitDraft => {
  const draft = SkitDraftHelper.createEmptyDraft();
  return { ...draft, profile: { ...draft.profile, ...profile } as SkitProfile };
};

async function edit(Section: ComponentType, draft: SkitDraft) {
  store.getState().loadForEdit({ draft, skitUserId: 'story' });
  await renderRouter({
    index: () => (
      <PaperProvider>
        <QueryClientProvider client={queryClient}>
          <CaptureWorkProvider captureWork={captureWork}>
            <Section />
          </CaptureWorkProvider>
        </QueryClientProvider>
        <DialogProvider />
      </PaperProvider>
    ),
  });
}

beforeEach(() => {
  fakeServer(() => ({ data: { display_name: ' 晚晴 ' } }));
});

test('shows the default for an outdated content scale, and ignores a consent after another story was opened', async () => {
  await edit(ContentScaleSection, draftWithProfile({ write_style: { content_scale: '全年龄' } }));
  expect(screen.getByLabelText('常规')).toBeSelected();
  await press('无限制');
  await act(async () => {
    store.getState().loadForEdit({ draft: draftWithProfile({}), skitUserId: 'another' });
  });
  await userEvent.press(screen.getByText('我已满18岁'));
  expect(getProfile().write_style.content_scale).toBe('16+');

  await press('无限制');
  await userEvent.press(screen.getByText('我已满18岁'));
  expect(getProfile().write_style.content_scale).toBe('限制级');
});

test('shows the default narrator voice, and can use the narrator for characters without a voice', async () => {
  await edit(NarratorVoiceSection, draftWithProfile({}));
  expect(await screen.findByText('系统默认 · 晚晴')).toBeOnTheScreen();
  await press('作为兜底音色');
  expect(getProfile()).not.toHaveProperty('voice_fallback');
  await press('作为兜底音色');
  expect(getProfile().voice_fallback).toBe('narrator');
});

test('keeps the end of an imported choice that exceeds the limit', async () => {
  const choice = '雪'.repeat(90);
  const draft = SkitDraftHelper.createEmptyDraft();
  const prologue = { ...draft.prologue, dialogue_choices: [`${choice}。`] };
  await edit(PrologueSection, { ...draft, prologue });
  await fireEvent.changeText(screen.getByLabelText('对白1'), choice);
  expect(store.getState().draft.prologue.dialogue_choices).toEqual([choice]);
});

test('adds chapters up to the limit, even to a draft without a chapter list', async () => {
  await edit(ChaptersSection, draftWithProfile({ plot_chapters: undefined }));
  expect(screen.queryByLabelText(/^删除章节/)).toBeNull();
  for (let presses = 0; presses < 21; presses += 1) await press('添加章节');
  expect(getProfile().plot_chapters.map(({ title }) => title)).toEqual(
    Array.from({ length: 20 }, (_, index) => `章节${index + 1}`),
  );
});

test('takes the cover from the first cast member, and keeps it when that member is removed', async () => {
  const member = (name: string) =>
    npc(name, {
      card: createSkitCharacterCard({
        nickname: name,
        portrait_url: `${name}.jpg`,
        avatar_url: `${name}-face.jpg`,
      }),
    });
  const cover = { intro_images: ['沈砚.jpg'], avatar_url: '沈砚-face.jpg' };
  await edit(ScenePreviewSection, draftWithCast(member('沈砚'), member('阿拓')));
  expect(store.getState().draft.userFields).toMatchObject(cover);
  await act(async () =>
    store.getState().patchDraft((draft) => SkitDraftHelper.removeCharacter(draft, '沈砚')),
  );
  expect(store.getState().draft.userFields).toMatchObject(cover);
});
