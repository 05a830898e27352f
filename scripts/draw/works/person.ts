import { type ClothColors, type ClothKind, drawClothes } from './clothes';
import { drawFace, type Face, skinOf } from './face';
import { drawBackHair, drawFrontHair, fringeOf, type Hair } from './hair';

export type Person = Face & {
  hair: Hair;
  wears: ClothKind;
  cloth: ClothColors;
  line?: string;
  /** Clockwise, in degrees. */
  headTilt?: number;
  behind?: string;
  front?: string;
};

const NECK = 'M143,180 L143,226 C143,246 177,246 177,226 L177,180 Z';

/**
 * Draws a person from the front, around x = 160. `name` must be unique in the picture, because SVG
 * ids contain it.
 */
export function person(name: string, look: Person): string {
  const { line = '#4a3540', hair, man, headTilt = 0 } = look;
  const skin = skinOf(look);
  const outline = `stroke="${line}" stroke-width="1.8" stroke-linejoin="round"`;
  const headTransform = `transform="rotate(${headTilt} 160 200)"`;
  return `${look.behind ?? ''}<g ${headTransform}>${drawBackHair(hair, line)}</g>
  <g transform="${man ? 'translate(-35,-13) scale(1.22,1)' : 'translate(0,-13)'}">
    <path d="${NECK}" fill="${skin[0]}" ${outline}/>
    ${drawClothes(look.wears, look.cloth, outline, skin)}
    <path d="M143,190 H177 V218 C168,234 152,234 143,218 Z" fill="#a04a3c" opacity=".3"/>
  </g>
  <g ${headTransform}>${drawFace(name, look, { line, brow: hair.color[1], fringe: fringeOf(hair) })}
  ${drawFrontHair(hair, line)}${look.front ?? ''}</g>`;
}
