import { MediaSceneType } from '@/shared/chat/sessions';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import type { ValueOf } from '@/shared/util/types';
import type { MaterialIconName } from '@/ui/controls/Icon';

export const AssetLibraryTabId = {
  All: 'all',
  Standing: 'standing',
  Background: 'background',
  SoundEffect: 'sound_effect',
} as const;
export type AssetLibraryTabId = ValueOf<typeof AssetLibraryTabId>;

export type AssetLibraryTab = {
  id: AssetLibraryTabId;
  label: string;
  icon: MaterialIconName;
  chosenIcon: MaterialIconName;
  scene?: MediaSceneType;
};

const EVERY_TAB: readonly AssetLibraryTab[] = [
  {
    id: AssetLibraryTabId.All,
    label: '全部',
    icon: 'view-grid-outline',
    chosenIcon: 'view-grid',
  },
  {
    id: AssetLibraryTabId.Standing,
    label: '立绘',
    icon: 'account-outline',
    chosenIcon: 'account',
    scene: MediaSceneType.Standing,
  },
  {
    id: AssetLibraryTabId.Background,
    label: '背景',
    icon: 'image-outline',
    chosenIcon: 'image',
    scene: MediaSceneType.Background,
  },
  { id: AssetLibraryTabId.SoundEffect, label: '音效', icon: 'pulse', chosenIcon: 'pulse' },
];

export const ASSET_LIBRARY_TABS = EVERY_TAB.filter(
  ({ id }) =>
    id !== AssetLibraryTabId.SoundEffect || !UNSUPPORT_FEATURES.CREATION.ASSET_LIBRARY_SFX,
);

/** The kinds of images that the tab "all" lists. */
export const ASSET_LIBRARY_LISTABLE_SCENES: readonly MediaSceneType[] = [
  MediaSceneType.Standing,
  MediaSceneType.Background,
];

const SCENE_LABELS: Partial<Record<MediaSceneType, string>> = {
  [MediaSceneType.Standing]: '立绘',
  [MediaSceneType.Background]: '背景',
  [MediaSceneType.Sticker]: '表情',
  [MediaSceneType.Skit]: '剧本',
  [MediaSceneType.MiniPhone]: '微聊',
};

export function tabIdBySceneType(scene: MediaSceneType): AssetLibraryTabId {
  return EVERY_TAB.find((tab) => tab.scene === scene)?.id ?? AssetLibraryTabId.All;
}

/** Returns the tab id from a link, or "all" if there is no such tab in this build. */
export function resolveAssetLibraryTabId(tabId: string | undefined): AssetLibraryTabId {
  return ASSET_LIBRARY_TABS.find(({ id }) => id === tabId)?.id ?? AssetLibraryTabId.All;
}

export function listScenesOfTab(tabId: AssetLibraryTabId): readonly MediaSceneType[] {
  if (tabId === AssetLibraryTabId.All) return ASSET_LIBRARY_LISTABLE_SCENES;
  const scene = EVERY_TAB.find(({ id }) => id === tabId)?.scene;
  return scene ? [scene] : [];
}

export function appearanceSceneLabel(scene: MediaSceneType | undefined): string {
  return (scene && SCENE_LABELS[scene]) ?? '素材';
}
