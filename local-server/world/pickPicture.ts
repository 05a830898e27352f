import { MediaSceneType } from '@/shared/chat/sessions';
import { UserGender } from '@/shared/creation/types';
import { readIdea } from './one-tap/readIdea';
import { pickInTurn } from './replies/pickInTurn';
import { STORY_SCRIPTS } from './works';

/** An image that shows something special, and the prompts that ask for it. */
type Special = [image: string, pattern: RegExp];
type Person = { image: string; gender: UserGender; age: number };

// Only at the start of a prompt, because "昏暗房间" contains the title "暗房".
const STORY_PLACES = STORY_SCRIPTS.map(({ key, title }): Special => [key, new RegExp(`^${title}`)]);
/** If a prompt matches several places, earlier entries are preferred. */
const PLACES: Special[] = [
  ['zhou-du', /灯塔/],
  ['ling-qi', /海底|深海|水下/],
  ['fang-apo', /海[边上浪面]|大海|渔/],
  ['shen-yan', /图书馆|书[店房架]/],
  ['lin-xia', /便利店|超市/],
  ['han-shifu', /[火列]车|车厢/],
  ['huo-linyuan', /地铁/],
  ['lu-xinghe', /太空|宇宙|星[球际]|飞船/],
  ['pei-qing', /战场|边关|军营/],
  ['su-wantang', /[桃樱梅]花|古[风代]|宫[殿廷]/],
  ['city', /城市|都市/],
  ['xie-wujiu', /夜|月[亮光]|星空|恐怖|悬疑/],
];
/** Used for all other prompts, because they contradict few of them. */
const PLAIN_PLACES = ['dawn', 'ye-fusu'];
/** No image is wider than it is high, so the wide ratios get the square ones. */
const SQUARE_RATIOS = ['1:1', '4:3', '16:9'];

const CREATURES: Special[] = [
  ['imagined/standing/tuan-zi', /^[^人男女他她养抱]*猫(?![娘耳的])[^人男女他她养抱]*$/],
  ['imagined/standing/ling-qi', /机器人(?!的|工程)/],
];
/** People whose clothes and surroundings contradict few prompts. */
const PEOPLE: Person[] = [
  { image: 'cast/he-yiming', gender: UserGender.Male, age: 20 },
  { image: 'imagined/standing/shen-yan', gender: UserGender.Male, age: 30 },
  { image: 'imagined/standing/huo-linyuan', gender: UserGender.Male, age: 30 },
  { image: 'cast/da-liu', gender: UserGender.Male, age: 45 },
  { image: 'imagined/standing/han-shifu', gender: UserGender.Male, age: 70 },
  { image: 'cast/zhou-yulan', gender: UserGender.Female, age: 20 },
  { image: 'imagined/standing/lin-xia', gender: UserGender.Female, age: 25 },
  { image: 'cast/lin-shan', gender: UserGender.Female, age: 35 },
  { image: 'cast/ma-ayi', gender: UserGender.Female, age: 55 },
  { image: 'cast/yue-popo', gender: UserGender.Female, age: 70 },
];
const OLD_TIMES = /古[风代装]|侠|剑客|江湖|皇|王爷|世子|公主|宫|将军|仙/;
const OLD_TIMES_PEOPLE: Person[] = [
  { image: 'cast/xiao-heng', gender: UserGender.Male, age: 20 },
  { image: 'cast/liu-qi', gender: UserGender.Male, age: 30 },
  { image: 'cast/zhong-shu', gender: UserGender.Male, age: 70 },
  { image: 'imagined/standing/su-wantang', gender: UserGender.Female, age: 20 },
  { image: 'cast/hua-siniang', gender: UserGender.Female, age: 35 },
];
/** People may be this many years further from the requested age than the best match. */
const AGE_TOLERANCE = 15;

export type PictureRequest = { scene_type: MediaSceneType; prompt: string; ratio?: string };

/** Returns the address of an image. Images in `known` are reused only if no others fit. */
export function pickPicture(
  { scene_type, prompt, ratio = '' }: PictureRequest,
  known: readonly string[],
): string {
  const images =
    scene_type === MediaSceneType.Background
      ? findPlaces(prompt, SQUARE_RATIOS.includes(ratio))
      : findPeople(prompt);
  const addresses = images.map((image) => `${image}.webp`);
  const fresh = addresses.find((address) => !known.includes(address));
  return fresh ?? pickInTurn(addresses, known.length);
}

function findPlaces(prompt: string, isSquare: boolean): string[] {
  const places = findSpecial(isSquare ? PLACES : [...STORY_PLACES, ...PLACES], prompt);
  const folder = isSquare ? 'scenes' : 'imagined/background';
  return (places.length > 0 ? places : PLAIN_PLACES).map((place) => `${folder}/${place}`);
}

/** Returns the creatures that the prompt asks for, or else people of its gender, age and time. */
function findPeople(prompt: string): string[] {
  const creatures = findSpecial(CREATURES, prompt);
  if (creatures.length > 0) return creatures;
  const { gender, age = '20岁' } = readIdea(prompt);
  // Of an age in Chinese characters, such as "五十多岁", only the tens count. "一" means "一百".
  const years = Number.parseInt(age, 10) || '十二三四五六七八九一'.indexOf(age.charAt(0)) * 10 + 10;
  const ageGap = (person: Person) => Math.abs(person.age - years);
  const people = (OLD_TIMES.test(prompt) ? OLD_TIMES_PEOPLE : PEOPLE)
    .filter((person) => !gender || person.gender === gender)
    .sort((a, b) => ageGap(a) - ageGap(b));
  const limit = Math.min(...people.map(ageGap)) + AGE_TOLERANCE;
  return people.filter((person) => ageGap(person) <= limit).map(({ image }) => image);
}

const findSpecial = (images: Special[], prompt: string): string[] =>
  images.filter(([, pattern]) => pattern.test(prompt)).map(([image]) => image);
