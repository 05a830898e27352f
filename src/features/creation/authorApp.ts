/** For tests: what somebody uses who edits characters, as one module that each device loads anew. */
export { findOffer, hasUnsavedChanges } from '@/features/creation-kit/stores/createDraftShelf';
export { openCharacterCreateEditor } from '@/features/creation-kit/stores/openCharacterCreateEditor';
export { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
export { fakeServer } from '@/platform/server/fakeServer';
export { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
export { noteSignedInUser } from '@/platform/session/userScopedStores';
export { AppStorage } from '@/platform/storage/AppStorage';
export { cancelDialog, confirmDialog } from '@/ui/overlays/dialog/answerDialog';
export { closeDialog, useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
export { openCreationEditor } from './open-editor/openCreationEditor';
export { apiCreationGetDraft } from './publish/api';
export { awaitSaved, sendNewest } from './publish/assertNewest';
export { readOpenWork } from './publish/readOpenWork';
export { saveWork } from './publish/writeWork';
