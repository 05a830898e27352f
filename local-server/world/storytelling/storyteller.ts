import { collectVisibleText } from '@/shared/chat/content-items';
import {
  type ContentItem,
  ContentItemType,
  getContentItems,
  isVisibleMessage,
  MsgContentMaker,
  SkitInputType,
} from '@/shared/chat/message-content';
import type { ServerChatMessage } from '@/shared/chat/message-list';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import { buildDefaultSoloSkitDraft } from '@/shared/creation/default-solo-skit';
import type { CharacterDraft, SkitDraft } from '@/shared/creation/types';
import { EnergyLogType } from '@/shared/energy/log-types';
import { isSkitOutputLength, SkitOutputLength } from '@/shared/generation/habit';
import type { Agenda } from '../agenda';
import { countTokens } from '../countTokens';
import type { Energy } from '../energy';
import { discountFactorFor, priceFactorFor } from '../models';
import {
  endThought,
  makeThought,
  startThought,
  THINKING_MS,
  type Thought,
} from '../replies/thought';
import { historyOf, type Session, type Sessions } from '../sessions';
import type { ServerUser, Users } from '../users';
import type { Works } from '../works';
import { composeSection, type Move, NEW_TALE } from './composeSection';
import { makePlot } from './makePlot';
import { suggestMoves } from './suggestMoves';
import type { Tale } from './types';

const SECTION_ENERGY: Record<SkitOutputLength, number> = {
  [SkitOutputLength.Standard]: 2,
  [SkitOutputLength.More]: 4,
  [SkitOutputLength.Extra]: 7,
};

type Retelling = { deletedId: ServerChatMessage['messageIdFromDb']; tale: Tale };

/** The state of a story session between two sections. */
type StoryState = {
  thought: Thought;
  rounds: number;
  /** The deleted section that the next one replaces. */
  retelling?: Retelling;
};

type Stage = { player: ServerUser; storyId: string; draft: SkitDraft };

type Services = {
  agenda: Agenda;
  energy: Energy;
  users: Users;
  works: Works;
  sessions: Sessions;
};

/** Writes the next sections of stories. */
export class Storyteller {
  private readonly performances = new Map<Session, StoryState>();
  /**
   * The story's progress after each section. If the latest section is deleted, the story continues
   * from the one before.
   */
  private readonly progress = new Map<ServerChatMessage, Tale>();

  constructor(private readonly world: Services) {}

  think(session: Session): void {
    const stage = this.findStage(session);
    if (!stage) return;
    const { thought, retelling } = this.stateOf(session);
    const isReplyDue = Boolean(retelling ?? this.readMove(session, stage));
    const { agenda, energy } = this.world;
    if (startThought(thought, isReplyDue, energy.hasEnergy(stage.player))) {
      agenda.plan(THINKING_MS, this, this.tell, session, thought.number);
    }
  }

  observe(session: Session): Thought {
    const { thought } = this.stateOf(session);
    // The player may have received energy or recalled the message in the meantime.
    if (thought.waitsForEnergy) this.think(session);
    return thought;
  }

  /**
   * Deletes the last section, starts a new version of it and returns the deleted section's id.
   * Nothing is deleted if the player has written since, or if a new version is already under way.
   */
  retell(session: Session): Retelling['deletedId'] | null {
    const stage = this.findStage(session);
    if (!stage) return null;
    const state = this.stateOf(session);
    if (!state.retelling) {
      const last = historyOf(session, stage.player.user_id).findLast(({ content }) =>
        isVisibleMessage(content),
      );
      if (last?.from_user_id === stage.storyId) {
        this.world.sessions.forget(session, stage.player.user_id, last);
        const tale = this.progress.get(last) ?? NEW_TALE;
        state.retelling = { deletedId: last.messageIdFromDb, tale };
      }
    }
    this.think(session);
    return state.retelling?.deletedId ?? null;
  }

  suggest(session: Session, kind: SkitInputType): string[] {
    const stage = this.findStage(session);
    if (!stage) return [];
    const state = this.stateOf(session);
    state.rounds += 1;
    const plot = makePlot(stage.draft, this.world.works);
    return suggestMoves(plot, this.taleOf(session, stage), kind, state.rounds);
  }

  private tell(session: Session, thoughtNumber: number): void {
    const stage = this.findStage(session);
    const state = this.stateOf(session);
    if (!endThought(state.thought, thoughtNumber) || !stage) return;
    const { player, storyId, draft } = stage;
    const { retelling } = state;
    state.retelling = undefined;
    state.rounds = 0;
    const outputLength = player.user_habit.output_length;
    const lastMove = this.readMove(session, stage);
    // The player may have changed the length to get a longer or shorter version.
    const move = retelling
      ? { type: SkitInputType.Continue, text: '', ...lastMove, outputLength }
      : lastMove;
    if (!move) return; // the player has recalled the message
    const plot = makePlot(draft, this.world.works);
    const before = this.taleOf(session, stage);
    // Remembers the lines of the deleted section, so that they aren't repeated.
    const memory = retelling?.tale.memory ?? before.memory;
    const isRetold = retelling !== undefined;
    const section = composeSection(plot, { ...before, memory }, { ...move, isRetold });
    // Without characters, the story may have nothing to add, but the player waits for a section.
    if (section.contents.length === 0) {
      section.contents.push({ type: ContentItemType.Narrator, value: '……' });
    }
    const isAtStart = !this.findLastSection(session, stage);
    const contents = isAtStart
      ? [...structuredClone(draft.prologue.contents), ...section.contents]
      : section.contents;
    const price = section.billedLength ? SECTION_ENERGY[section.billedLength] : 0;
    this.world.energy.spend(player, price * priceFactorFor(player), {
      type: EnergyLogType.SkitContinue,
      usage: countTokens(move.text, collectVisibleText(section.contents)),
      discountFactor: discountFactorFor(player),
      work: this.world.works.find(storyId),
    });
    const message = this.world.sessions.addMessage(
      session,
      storyId,
      MsgContentMaker.makeUserOrAgentByLLM({
        contents,
        dialogue_choices: suggestMoves(plot, section.tale, SkitInputType.Dialogue, 0),
        direction_choices: suggestMoves(plot, section.tale, SkitInputType.Direction, 0),
      }),
    );
    this.progress.set(message, section.tale);
  }

  /** Returns the player's move since the last section, if there is one. */
  private readMove(session: Session, stage: Stage): Move | undefined {
    const { player } = stage;
    const history = historyOf(session, player.user_id);
    const lastSectionIndex = history.findLastIndex((message) => isSection(message, stage));
    const unanswered = history
      .slice(lastSectionIndex + 1)
      .map(({ content }) => content)
      .filter(isVisibleMessage);
    const last = unanswered.at(-1);
    if (!last || !('contents' in last)) return undefined;
    const length = last.$extraParams?.output_length;
    return {
      type: last.skit_input_type ?? SkitInputType.Dialogue,
      text: unanswered.flatMap(getContentItems).map(readItem).join('\n').trim(),
      outputLength: isSkitOutputLength(length) ? length : player.user_habit.output_length,
    };
  }

  private taleOf(session: Session, stage: Stage): Tale {
    const last = this.findLastSection(session, stage);
    return (last && this.progress.get(last)) ?? NEW_TALE;
  }

  private findLastSection(session: Session, stage: Stage) {
    return historyOf(session, stage.player.user_id).findLast((message) =>
      isSection(message, stage),
    );
  }

  private stateOf(session: Session): StoryState {
    const known = this.performances.get(session);
    if (known) return known;
    const state: StoryState = { thought: makeThought(), rounds: 0 };
    this.performances.set(session, state);
    return state;
  }

  private findStage({ mode, partyIds }: Session): Stage | undefined {
    const copy = this.world.works.findCopy(partyIds[1]);
    const player = this.world.users.find(copy?.ownerId);
    if (!copy || !player || mode !== ChatSessionMode.Skit) return undefined;
    const { draft, userId, work } = copy;
    return {
      player,
      storyId: userId,
      draft: draft.mode === AgentMode.Skit ? draft : makeSoloStory(draft, work.userId),
    };
  }
}

/** The character may still lack a name, because its author can play an unfinished draft. */
function makeSoloStory(draft: CharacterDraft, characterUserId: string): SkitDraft {
  const nickname = draft.userFields.nickname || '未命名角色';
  const characterDraft = { ...draft, userFields: { ...draft.userFields, nickname } };
  return buildDefaultSoloSkitDraft({ characterDraft, characterUserId });
}

const isSection = ({ from_user_id, content }: ServerChatMessage, { storyId }: Stage): boolean =>
  from_user_id === storyId && isVisibleMessage(content);

const readItem = ({ type, value }: ContentItem): string =>
  type === ContentItemType.Text || type === ContentItemType.UserCommand ? String(value) : '';
