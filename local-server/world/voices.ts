import { AgentAccessPermit, AgentMode } from '@/shared/chat/sessions';
import { type CreationDraft, UserGender, type VoiceChoice } from '@/shared/creation/types';
import { generateShortId } from '@/shared/ids';
import {
  SpeechPlatform,
  SpeechVoiceGender,
  type VoiceMaterial,
  VoiceMaterialAgeGroup,
  VoiceMaterialType,
} from '@/shared/speech/voice-material';
import { Refusal } from '../reply';
import { countFrom } from './countFrom';
import { OFFICIAL_VOICES } from './officialVoices';
import type { People } from './people';
import type { VoiceSound } from './speech';
import type { ServerUser } from './users';
import { draftsOf, isVisibleTo, type Works } from './works';

export type Voice = {
  material: VoiceMaterial;
  sound: VoiceSound;
  demoText: string;
  /** Absent for official voices. */
  ownerId?: string;
};

type NewVoice = Omit<Voice, 'material'> &
  Pick<VoiceMaterial, 'display_name' | 'voice_type' | 'gender' | 'age_group' | 'tags'>;

/** The official voices and those that users have cloned. */
export class Voices {
  private all: readonly Voice[] = [];
  private readonly nextId = countFrom(301);

  constructor(
    people: People,
    private readonly works: Works,
  ) {
    for (const [display_name, gender, age_group, tags, pitch, rate] of OFFICIAL_VOICES) {
      this.add({
        display_name,
        voice_type: VoiceMaterialType.Official,
        gender,
        age_group,
        tags: tags.split(' '),
        sound: { pitch, rate },
        demoText: `你好，我是${display_name}。想听我讲个故事吗？`,
      });
    }
    this.assignStoryVoices();
    // One predefined character uses a voice that its creator has cloned.
    const owner = people.get('xiaoman');
    const character = works.findByKey('bai-li');
    if (!owner || !character) return;
    const { material } = this.clone(owner, { pitch: 260 }, '概不赊欠哦，你除外。');
    material.display_name = '夜市摊主';
    character.draft.voice = {
      voice_material_id: material.voice_material_id,
      display_name: material.display_name,
      effect_params: { pitch: 1, rate: 1, volume: 50 },
    };
  }

  get official(): Voice[] {
    return this.all.filter(({ ownerId }) => ownerId === undefined);
  }

  /** The default voice, which also narrates stories without a chosen voice. */
  get narrator(): Voice {
    const [voice] = this.official;
    if (!voice) throw new Error('There are no voices');
    return voice;
  }

  ownOf({ user_id }: ServerUser): Voice[] {
    return this.all.filter(({ ownerId }) => ownerId === user_id);
  }

  findByDemo(address: string): Voice | undefined {
    return this.all.find(({ material }) => material.demo_audio_url === address);
  }

  get(id: string | undefined, viewer: ServerUser): Voice {
    const voice = this.find(id);
    const isAccessible =
      voice &&
      (voice.ownerId === undefined ||
        voice.ownerId === viewer.user_id ||
        this.canHear(viewer, voice));
    if (!isAccessible) throw new Refusal('音色不存在或已删除');
    return voice;
  }

  /** Returns a voice if the viewer owns it. Refuses otherwise. */
  getOwn(id: string | undefined, viewer: ServerUser): Voice {
    const voice = this.get(id, viewer);
    if (voice.ownerId !== viewer.user_id) throw new Refusal('只能修改自己的音色');
    return voice;
  }

  /** Returns the sound of the chosen voice, if the voice exists. */
  findSound(choice: VoiceChoice | null | undefined): VoiceSound | undefined {
    const voice = this.find(choice?.voice_material_id);
    return voice && choice ? tune(voice.sound, choice.effect_params) : undefined;
  }

  clone(owner: ServerUser, sound: VoiceSound, demoText: string): Voice {
    const names = this.ownOf(owner).map(({ material }) => material.display_name);
    let number = 1;
    while (names.includes(`复刻音色${number}`)) number += 1;
    return this.add({
      display_name: `复刻音色${number}`,
      voice_type: VoiceMaterialType.Cloned,
      gender: SpeechVoiceGender.Unknown,
      age_group: '',
      tags: [],
      sound,
      demoText,
      ownerId: owner.user_id,
    });
  }

  /** Deletes the voice. Characters and stories that used it no longer have a chosen voice. */
  remove(voice: Voice): void {
    this.all = this.all.filter((other) => other !== voice);
    const drafts = [
      ...this.works.all.flatMap(draftsOf),
      ...this.works.copies.map(({ draft }) => draft),
    ];
    for (const speaker of drafts.flatMap(speakersOf)) {
      if (speaksWith(voice, speaker)) speaker.voice = null;
    }
  }

  /** Returns the names of the owner's characters and stories that use the voice. */
  namesOfSpeakers(voice: Voice): string[] {
    const drafts = [
      ...this.works.all
        .filter(({ creator }) => creator?.user_id === voice.ownerId)
        .flatMap(({ draft, savedDraft }) => [draft, savedDraft ?? draft]),
      ...this.works.copies
        .filter(({ ownerId }) => ownerId === voice.ownerId)
        .map(({ draft }) => draft),
    ];
    const speakers = drafts.flatMap(speakersOf).filter((speaker) => speaksWith(voice, speaker));
    return [...new Set(speakers.map(({ userFields }) => userFields.nickname))];
  }

  /**
   * Whether the voice's owner has published a work with it that the user can open. Drafts prove
   * nothing, because users can write the id of any voice into their own.
   */
  private canHear({ user_id }: ServerUser, voice: Voice): boolean {
    const { all, copies } = this.works;
    return [
      ...all.filter((work) => isVisibleTo(work, user_id)),
      ...copies.filter(({ ownerId }) => ownerId === user_id).map(({ work }) => work),
    ]
      .filter(({ creator }) => creator?.user_id === voice.ownerId)
      .flatMap(({ versions }) => versions)
      .filter(({ draft }) => draft.access_permit === AgentAccessPermit.Public)
      .flatMap(({ draft }) => speakersOf(draft))
      .some((speaker) => speaksWith(voice, speaker));
  }

  /** Gives the narrator and the cast members of each predefined story different voices. */
  private assignStoryVoices(): void {
    for (const { draft } of this.works.all) {
      if (draft.mode !== AgentMode.Skit) continue;
      const unused = [...this.official];
      const assignVoice = (isFitting: (voice: VoiceMaterial) => boolean): VoiceChoice => {
        const index = Math.max(
          unused.findIndex(({ material }) => isFitting(material)),
          0,
        );
        const [voice] = unused.splice(index, 1);
        if (!voice) throw new Error('There are too few voices for a story');
        const { voice_material_id, display_name } = voice.material;
        const effect_params = { pitch: 1, rate: 1, volume: 50 };
        return { voice_material_id, display_name, effect_params };
      };
      draft.voice = assignVoice(({ tags }) => tags?.includes('旁白') === true);
      for (const { card } of draft.profile.characters) {
        const gender = SPEECH_GENDERS[card.userFields.gender];
        const group = ageGroupOf(card.profile.年龄);
        card.voice = assignVoice((voice) => voice.gender === gender && voice.age_group === group);
      }
    }
  }

  private find(id: string | undefined): Voice | undefined {
    return this.all.find(({ material }) => material.voice_material_id === id);
  }

  private add({ sound, demoText, ownerId, ...fields }: NewVoice): Voice {
    const id = String(this.nextId());
    const material: VoiceMaterial = {
      ...fields,
      voice_material_id: id,
      demo_audio_url: `voices/${generateShortId()}.wav`,
      platform: SpeechPlatform.Volc,
      model: 'mandarin-1',
      platform_voice_id: `mandarin-${id}`,
    };
    const voice = { material, sound, demoText, ownerId };
    this.all = [...this.all, voice];
    return voice;
  }
}

/**
 * Multiplies the voice's pitch and speed by the chosen factors, which are limited so that the voice
 * still sounds like speech.
 */
export function tune({ pitch, rate = 1 }: VoiceSound, chosen: { pitch: number; rate: number }) {
  const limit = (factor: number) => Math.min(Math.max(Number(factor) || 1, 0.5), 2);
  return { pitch, pitchFactor: limit(chosen.pitch), rate: rate * limit(chosen.rate) };
}

const SPEECH_GENDERS: Record<UserGender, SpeechVoiceGender> = {
  [UserGender.Male]: SpeechVoiceGender.Male,
  [UserGender.Female]: SpeechVoiceGender.Female,
  [UserGender.Unknown]: SpeechVoiceGender.Unknown,
};

function ageGroupOf(age: string): VoiceMaterialAgeGroup {
  const years = Number.parseInt(age, 10) || 0;
  if (years < 36) return VoiceMaterialAgeGroup.Young;
  return years < 56 ? VoiceMaterialAgeGroup.MiddleAged : VoiceMaterialAgeGroup.Senior;
}

type Speaker = { voice?: VoiceChoice | null; userFields: { nickname: string } };

/**
 * Returns the parts of a draft that can have a voice: a character, or a story's narrator and cast.
 */
function speakersOf(draft: CreationDraft): Speaker[] {
  if (draft.mode !== AgentMode.Skit) return [draft];
  return [draft, ...draft.profile.characters.map(({ card }) => card)];
}

function speaksWith({ material }: Voice, { voice }: Speaker): boolean {
  return voice?.voice_material_id === material.voice_material_id;
}
