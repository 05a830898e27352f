import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import {
  createFormFlushController,
  type DraftUpdater,
  type FormFlushController,
} from './createFormFlushController';

const FormFlushContext = createContext<FormFlushController | null>(null);

export function FormFlushProvider({
  controller,
  children,
}: {
  controller: FormFlushController;
  children: ReactNode;
}) {
  return <FormFlushContext.Provider value={controller}>{children}</FormFlushContext.Provider>;
}

/** The controller of the form around; null in editors whose sections hold nothing back. */
export function useFormFlush(): FormFlushController | null {
  return useContext(FormFlushContext);
}

/** For the editor, above its header and its form: the actions of both flush first. */
export function useFormFlushController(): FormFlushController {
  return useState(createFormFlushController)[0];
}

/** `updater` keeps its identity and reads the section's newest state when it is called. */
export function useFormFlushRegister(key: string, updater: DraftUpdater): void {
  const controller = useFormFlush();
  useEffect(() => controller?.register(key, updater), [controller, key, updater]);
}
