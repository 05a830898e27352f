import type { CharacterDraft } from '@/shared/creation/types';
import { UserGender } from '@/shared/creation/types';
import { trimText, trimTextList } from '@/shared/util/text';
import type { CharacterVoice } from '../characters/types';
import { COMMON_LINES, isDanger, type SpeechTopic, VOICELESS_LINES } from './commonLines';
import { rotateByName } from './pickInTurn';
import { isDirection, readNotes } from './readNotes';

/** A character as a speaker, whether in a chat, in comments or in a story. */
export type Persona = {
  name: string;
  age: string;
  gender: UserGender;
  /** Sentences about the character, in the first person. */
  texts: string[];
  /** Facts that the character keeps to itself. */
  secrets: string[];
  sayings: string[];
  own: Partial<Record<SpeechTopic, readonly string[]>>;
  common: Record<SpeechTopic, readonly string[]>;
  /** Adapts a line to the character's way of speaking. */
  adaptLine: (text: string) => string;
};

const CALLS_ITSELF = /自称“([^”]{1,6})”/;
/** Quoted catchphrases, but not forms of address, unfinished phrases or phrases to avoid. */
const QUOTED = /(?<!不说|称|称对方)“(?=[^”]*\p{Script=Han})([^”]{1,12})(?<![—…])”/gu;

/** Creates a character's persona. Without a script, its own lines come from its creator's texts. */
export function makePersona(
  draft: Pick<CharacterDraft, 'userFields' | 'profile'> & Partial<Pick<CharacterDraft, 'voice'>>,
  voice?: CharacterVoice,
): Persona {
  const { userFields, profile } = draft;
  const { nickname: name, gender, introduction } = userFields;
  const manner = trimText(profile.表达风格);
  const self = CALLS_ITSELF.exec(manner)?.[1] ?? '我';
  const asSelf = (text: string) => (self === '我' ? text : text.replace(/我(?!们)/g, self));
  const adaptLine = (text: string) =>
    asSelf(manner.includes('“您”') ? text.replaceAll('你', '您') : text);
  const read = (text: unknown) => {
    const { publicFacts, secrets } = readNotes(toFirstPerson(trimText(text), name));
    return { facts: publicFacts.map(asSelf).map(endSentence), secrets };
  };
  const { facts: introFacts } = read(introduction);
  const character = read(profile.性格描述);
  const others = read(profile.其他);
  // The introduction's first sentence is left out, because it belongs to the answer to "你是谁".
  const texts = [...others.facts, ...introFacts.slice(1), ...character.facts];
  const saidOften = splitSentences(manner)
    .filter((sentence) => !isDirection(sentence))
    .flatMap((sentence) =>
      [...sentence.matchAll(QUOTED)].map(([, words = '']) => endSentence(words)),
    );
  const common = Object.fromEntries(
    Object.entries(COMMON_LINES).map(([topic, lines]) => [
      topic,
      isDanger(topic) ? lines : rotateLongList(lines, name).map(adaptLine),
    ]),
  ) as Persona['common'];
  return {
    name,
    age: trimText(profile.年龄),
    gender,
    texts,
    secrets: [...others.secrets, ...character.secrets],
    sayings: voice?.sayings ?? saidOften,
    own: voice?.lines ?? {
      who: [`${self}是${name}。${introFacts[0] ?? ''}`],
      likes: texts.filter((text) => /(?<!不)喜欢|最爱|爱[吃喝看听玩]/.test(text)),
    },
    common: {
      ...common,
      who: [`${name}，${introFacts[0] ?? '就是我。'}`, adaptLine(`还是${name}，没换人。`)],
      ...(!hasVoice(draft, voice) && { spoken: VOICELESS_LINES.map(adaptLine) }),
    },
    adaptLine,
  };
}

/** Whether the character can send voice messages. */
export function hasVoice(
  draft: Partial<Pick<CharacterDraft, 'voice'>>,
  voice: CharacterVoice | undefined,
): boolean {
  return Boolean(draft.voice ?? voice?.pitch);
}

/**
 * Puts a text about the character into the first person, but keeps the name in "她叫林晚" and
 * "大家叫她林晚".
 */
function toFirstPerson(text: string, name: string): string {
  return (name ? text.replaceAll(name, '我') : text)
    .replace(/(?<=[叫喊](?:[她他它]|TA)“?)我/gi, () => name)
    .replace(/(?<!其)[她他它](?![们人])|(?<![A-Z])TA(?![A-Z们])/gi, '我')
    .replace(/(?<=我叫)我(?!\p{L})|(?<=名叫)我(?=的)/gu, () => name);
}

export function splitSentences(text: string): string[] {
  return trimTextList(text.match(/[^。！？\n]+[。！？]?[”’]?/g)).map(endSentence);
}

export function endSentence(text: string): string {
  return /[。！？…～”）]$/.test(text) ? text : `${text}。`;
}

/** Rotates long lists by name, so that not all characters tell the same joke first. */
function rotateLongList(lines: readonly string[], name: string): readonly string[] {
  return lines.length < 5 ? lines : rotateByName(lines, name);
}

export const GENDER_ANSWERS: Record<UserGender, string> = {
  [UserGender.Male]: '男的。',
  [UserGender.Female]: '女的。',
  [UserGender.Unknown]: '这个不重要，叫名字就好。',
};
