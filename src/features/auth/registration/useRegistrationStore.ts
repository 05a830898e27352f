import type { Href } from 'expo-router';
import { create } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import type { RegistInfoField } from '@/shared/account/registration';

/** The unsaved answers to the questionnaire, under the server's field names. */
export type RegistInfo = Partial<
  Record<Exclude<RegistInfoField, 'gender'>, string> & { gender: number }
>;

type RegistrationState = {
  registInfo: RegistInfo;
  skippedRegistFields: RegistInfoField[];
  /** The page to open after the questionnaire. */
  pendingRoute: Href | null;
  setField: <Field extends keyof RegistInfo>(field: Field, value: RegistInfo[Field]) => void;
  setFields: (fields: RegistInfo) => void;
  skipRegistField: (field: RegistInfoField) => void;
  clearRegistInfo: () => void;
  setPendingRoute: (route: Href | null) => void;
  consumePendingRoute: () => Href | null;
  getFormData: () => RegistInfo;
};

export const useRegistrationStore = create<RegistrationState>()((set, get) => ({
  registInfo: {},
  skippedRegistFields: [],
  pendingRoute: null,
  setField: (field, value) => get().setFields({ [field]: value }),
  setFields: (fields) => set(({ registInfo }) => ({ registInfo: { ...registInfo, ...fields } })),
  skipRegistField: (field) =>
    set(({ skippedRegistFields }) => ({
      skippedRegistFields: [...new Set([...skippedRegistFields, field])],
    })),
  clearRegistInfo: () => set({ registInfo: {}, skippedRegistFields: [] }),
  setPendingRoute: (pendingRoute) => set({ pendingRoute }),
  consumePendingRoute: () => {
    const { pendingRoute } = get();
    set({ pendingRoute: null });
    return pendingRoute;
  },
  getFormData: () => get().registInfo,
}));

registerOtherUserReset(() =>
  useRegistrationStore.setState(useRegistrationStore.getInitialState(), true),
);
