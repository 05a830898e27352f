import { collectVisibleText } from '@/shared/chat/content-items';
import {
  type ContentItem,
  ContentItemType,
  getContentItems,
  MsgContentMaker,
} from '@/shared/chat/message-content';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import { EnergyLogType } from '@/shared/energy/log-types';
import type { Agenda } from '../agenda';
import { countTokens } from '../countTokens';
import type { Energy } from '../energy';
import { discountFactorFor, priceFactorFor } from '../models';
import { historyOf, type Session, type Sessions } from '../sessions';
import type { StickerLibrary } from '../stickerLibrary';
import type { ServerUser, Users } from '../users';
import type { WorkCopy, Works } from '../works';
import { isDanger } from './commonLines';
import { composeAnswer, type Speaker } from './composeAnswer';
import { EMPTY_MEMORY, isSerious, type Memory, rememberName } from './memory';
import { makePersona } from './persona';
import { type ParsedMessage, readMessage } from './readMessage';
import { runSkill } from './skills';
import { suggestAnswers, suggestReplies } from './suggestReplies';
import { endThought, makeThought, startThought, THINKING_MS, type Thought } from './thought';

const ANSWER_ENERGY = 1.5;

const READABLE_CHARS = 1000;
const PHONE_NUMBER = /(^|\D)1[3-9]\d{9}(?!\d)/;

const INTIMACY_GAIN = 20;

/** The state of a conversation between a character and a user. */
type Talk = {
  memory: Memory;
  /** The number of times that replies were suggested. */
  suggestions: number;
  isPatted: boolean;
  thought: Thought;
};

type Parties = { owner: ServerUser; copy: WorkCopy; speaker: Speaker };

type Services = {
  agenda: Agenda;
  energy: Energy;
  stickerLibrary: StickerLibrary;
  users: Users;
  works: Works;
  sessions: Sessions;
};

/** Writes the characters' replies in chats. */
export class Replies {
  private readonly talks = new Map<Session, Talk>();

  constructor(private readonly world: Services) {}

  pat(session: Session): void {
    this.talkOf(session).isPatted = true;
    this.think(session);
  }

  /** Plans a reply if one is due. Each further message from the user postpones the reply. */
  think(session: Session): void {
    const parties = this.findParties(session);
    if (!parties) return;
    const isReplyDue = this.listen(session, parties) !== undefined;
    const { agenda, energy } = this.world;
    const { thought } = this.talkOf(session);
    if (startThought(thought, isReplyDue, energy.hasEnergy(parties.owner))) {
      agenda.plan(THINKING_MS, this, this.answer, session, thought.number);
    }
  }

  observe(session: Session): Thought {
    const { thought } = this.talkOf(session);
    // The user may have received energy or removed the message in the meantime.
    if (thought.waitsForEnergy) this.think(session);
    return thought;
  }

  suggest(session: Session): string[] {
    const talk = this.talkOf(session);
    talk.suggestions += 1;
    const { topic = 'greeting', grave } = talk.memory;
    const seriousTopic = grave?.doubt ? 'unknown' : 'grave';
    return suggestReplies(isSerious(talk.memory) ? seriousTopic : topic, talk.suggestions);
  }

  private answer(session: Session, thoughtNumber: number): void {
    const parties = this.findParties(session);
    const talk = this.talkOf(session);
    if (!endThought(talk.thought, thoughtNumber) || !parties) return;
    const { owner, copy, speaker } = parties;
    const userMessage = this.listen(session, parties);
    talk.isPatted = false;
    if (!userMessage) return; // the user has removed the message
    const { items } = userMessage;
    const { sessions } = this.world;
    const text = collectVisibleText(items);
    const warn = (level: 'warning' | 'error', message: string) =>
      sessions.addMessage(
        session,
        copy.userId,
        MsgContentMaker.makeSystemNotice({ level, message }),
      );
    if (text.length > READABLE_CHARS && !isDanger(userMessage.topic)) {
      warn('error', '消息太长，对方没能读完。请分成几段再发。');
      return;
    }
    const answer = composeAnswer(speaker, rememberName(talk.memory, copy.ownerName), userMessage);
    const skillContents = isDanger(userMessage.topic)
      ? undefined
      : this.applySkill(session, copy, items);
    const contents = skillContents ?? answer.contents;
    talk.memory = answer.memory;
    copy.ownerName = answer.memory.facts.name;
    copy.intimacy += INTIMACY_GAIN;
    this.world.energy.spend(owner, ANSWER_ENERGY * priceFactorFor(owner), {
      type: EnergyLogType.AgentMessage,
      usage: countTokens(text, collectVisibleText(contents)),
      discountFactor: discountFactorFor(owner),
      work: copy.work,
    });
    const dialogue_choices = suggestAnswers(talk.memory) ?? this.suggest(session);
    sessions.addMessage(
      session,
      copy.userId,
      MsgContentMaker.makeUserOrAgentByLLM({ contents, dialogue_choices }),
    );
    if (PHONE_NUMBER.test(text)) warn('warning', '为了你的安全，请不要在聊天里透露手机号。');
  }

  /**
   * If the user asks a creation helper for one of its skills, adds messages with the skill and its
   * output, and returns the answer.
   */
  private applySkill(
    session: Session,
    { userId, work }: WorkCopy,
    items: readonly ContentItem[],
  ): ContentItem[] | undefined {
    const run = work.isCreationHelper && runSkill(items, this.talkOf(session).memory.turn);
    if (!run) return undefined;
    const { skillId, output, answer } = run;
    for (const content of [
      MsgContentMaker.makeUserOrAgentByLLM({ contents: [], execute: { skillId } }),
      MsgContentMaker.makeSystemSkillReturn({ skillId, output }),
    ]) {
      this.world.sessions.addMessage(session, userId, content);
    }
    return [{ type: ContentItemType.Text, value: answer }];
  }

  /**
   * Combines the user's messages since the last reply into one message. If there are none but the
   * user has patted the character, returns a message about the pat.
   */
  private listen(
    session: Session,
    { owner, copy }: Parties,
  ): (ParsedMessage & { items: ContentItem[] }) | undefined {
    const history = historyOf(session, owner.user_id);
    const lastReplyIndex = history.findLastIndex(
      ({ from_user_id }) => from_user_id === copy.userId,
    );
    const items = history
      .slice(lastReplyIndex + 1)
      .flatMap(({ content }) => getContentItems(content));
    if (items.length > 0) return { ...readMessage(items, copy.draft.userFields.nickname), items };
    return this.talkOf(session).isPatted ? { topic: 'pat', text: '', items } : undefined;
  }

  private talkOf(session: Session): Talk {
    const known = this.talks.get(session);
    if (known) return known;
    const talk: Talk = {
      memory: EMPTY_MEMORY,
      suggestions: 0,
      isPatted: false,
      thought: makeThought(),
    };
    this.talks.set(session, talk);
    return talk;
  }

  /** Returns undefined for stories, which the storyteller answers, and for chats between users. */
  private findParties({ mode, partyIds }: Session): Parties | undefined {
    const copy = this.world.works.findCopy(partyIds[1]);
    const owner = this.world.users.find(copy?.ownerId);
    if (!copy || !owner || mode !== ChatSessionMode.Minichat) return undefined;
    const { work, draft } = copy;
    if (draft.mode !== AgentMode.Character) return undefined;
    const persona = makePersona(draft, work.voice);
    const stickers = work.voice
      ? undefined
      : this.world.stickerLibrary.findAll((draft.sticker_media_ids ?? []).map(String));
    return { owner, copy, speaker: { ...work, draft, persona, stickers } };
  }
}
