import { create } from 'zustand';
import { createJSONStorage, persist, type StateStorage } from 'zustand/middleware';
import { registerUserScopedReset } from '@/platform/session/userScopedStores';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { ChatMessageType, isVisibleMessage } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { toFiniteNumberOrNull } from '@/shared/util/values';

export const SESSION_ACTION_UNLOCK_TIMEOUT_MS = 90_000;

/**
 * An action that waits for the AI's reply. The baseline tells the reply apart from earlier
 * messages.
 */
type PendingAction = {
  generation: number;
  started_at: number;
  expires_at: number;
  baseline_agent_message_ids: string[];
  baseline_latest_message_created_at: number;
};

export type SessionRuntime = {
  /** Number of the latest action started in the session. */
  generation: number;
  pending_action?: PendingAction;
};

type SessionRuntimes = Record<string, SessionRuntime>;

type SessionRuntimeState = {
  sessions: SessionRuntimes;
  hydrated: boolean;
  /** Returns the action's generation, or undefined while another action is pending. */
  beginAction: (start: {
    session_id: string;
    messages: readonly ChatMessage[];
  }) => number | undefined;
  /** Requires the action's own generation, so that a late release never ends a newer action. */
  releaseAction: (action: { session_id: string; generation: number }) => void;
  releaseExpiredAction: (session_id: string) => void;
  finishHydration: () => void;
  clearSession: (session_id: string) => void;
  reset: () => void;
};

let memorySlot: string | null = null;

/** Kept in memory instead of on the device, so that no action is pending after a restart. */
export const sessionRuntimeStorage: StateStorage = {
  getItem: () => memorySlot,
  setItem: (_name, text) => {
    memorySlot = text;
  },
  removeItem: () => {
    memorySlot = null;
  },
};

/** Not reset with the store, so that no generation is used twice. */
let lastGeneration = 0;

export const useSessionRuntimeStore = create<SessionRuntimeState>()(
  persist(
    (set, get) => {
      const setSession = (session_id: string, runtime: SessionRuntime) =>
        set({ sessions: { ...get().sessions, [session_id]: runtime } });

      return {
        sessions: {},
        hydrated: false,
        beginAction: ({ session_id, messages }) => {
          const started_at = Date.now();
          const runtime = get().sessions[session_id];
          if (runtime?.pending_action && runtime.pending_action.expires_at > started_at) return;
          lastGeneration = Math.max(lastGeneration, runtime?.generation ?? 0) + 1;
          const generation = lastGeneration;
          setSession(session_id, {
            generation,
            pending_action: {
              generation,
              started_at,
              expires_at: started_at + SESSION_ACTION_UNLOCK_TIMEOUT_MS,
              baseline_agent_message_ids: messages
                .filter(isAgentActionResultMessage)
                .map((message) => message.content.messageId),
              baseline_latest_message_created_at: messages.reduce(
                (latest, { createdAt }) => Math.max(latest, toFiniteNumberOrNull(createdAt) ?? 0),
                0,
              ),
            },
          });
          return generation;
        },
        releaseAction: ({ session_id, generation }) => {
          const runtime = get().sessions[session_id];
          if (runtime?.pending_action?.generation !== generation) return;
          setSession(session_id, { generation: runtime.generation });
        },
        releaseExpiredAction: (session_id) => {
          const pending = get().sessions[session_id]?.pending_action;
          if (!pending || pending.expires_at > Date.now()) return;
          get().releaseAction({ session_id, generation: pending.generation });
        },
        finishHydration: () => {
          const sessions = sanitizeSessionRuntimes(get().sessions, Date.now());
          const generations = Object.values(sessions).map((runtime) => runtime.generation);
          lastGeneration = Math.max(lastGeneration, ...generations);
          set({ sessions, hydrated: true });
        },
        clearSession: (session_id) => {
          const { [session_id]: cleared, ...sessions } = get().sessions;
          if (cleared) set({ sessions });
        },
        reset: () => set({ sessions: {} }),
      };
    },
    {
      name: STORAGE_KEYS.SESSION_RUNTIME,
      version: 1,
      storage: createJSONStorage(() => sessionRuntimeStorage),
      partialize: ({ sessions }) => ({ sessions }),
      onRehydrateStorage: () => (state) => state?.finishHydration(),
    },
  ),
);

registerUserScopedReset(() => useSessionRuntimeStore.getState().reset());

/** Whether the message can be the reply to an action. */
export function isAgentActionResultMessage({ displayRole, content }: ChatMessage): boolean {
  if (displayRole === 'to') return isVisibleMessage(content);
  return displayRole === 'system' && content.type === ChatMessageType.SystemNotice;
}

export function sanitizeSessionRuntimes(sessions: SessionRuntimes, now: number): SessionRuntimes {
  return Object.fromEntries(
    Object.entries(sessions).map(([session_id, { generation = 0, pending_action }]) => [
      session_id,
      pending_action && pending_action.expires_at > now
        ? { generation, pending_action }
        : { generation },
    ]),
  );
}
