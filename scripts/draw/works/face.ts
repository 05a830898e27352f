import { times } from '../scenery';

export type Tone = [plain: string, shade: string, light: string];

const SKINS = {
  fair: ['#ffe9dc', '#f2b9a4'],
  warm: ['#fbdcc0', '#e3a582'],
  tan: ['#eec19b', '#c98a63'],
  pale: ['#f3ecf0', '#bfa9bd'],
} as const;

const EYES = {
  round: { top: 14, bottom: 12, tilt: 0, lash: 3.6 },
  soft: { top: 12, bottom: 11, tilt: 2, lash: 3.2 },
  bright: { top: 13, bottom: 10, tilt: -3, lash: 3.4 },
  cool: { top: 9, bottom: 8, tilt: -3, lash: 3.4 },
  keen: { top: 8, bottom: 6.5, tilt: -2, lash: 3 },
  gentle: { top: 8.5, bottom: 7.5, tilt: 2, lash: 2.8 },
  tired: { top: 6, bottom: 8, tilt: 2, lash: 3 },
};

const BROWS = {
  calm: 'M-14,3 C-6,-3 6,-4 15,0',
  raised: 'M-14,0 C-6,-8 7,-8 15,-1',
  firm: 'M-15,4 C-5,0 6,-4 15,-5',
  worried: 'M-14,-4 C-6,-5 6,-1 14,4',
};

const MOUTHS = {
  smile: 'M150,187 C156,193 164,193 170,187',
  calm: 'M152,189 C157,191 163,191 168,189',
  smirk: 'M151,190 C158,192 166,190 171,185',
  grave: 'M151,191 C157,188 163,188 169,191',
};

export type Face = {
  skin?: keyof typeof SKINS;
  /** The shape of the eyes. "closed" draws closed, smiling eyes. */
  eyes?: keyof typeof EYES | 'closed';
  iris?: [dark: string, light: string];
  brows?: keyof typeof BROWS;
  mouth?: keyof typeof MOUTHS | 'laugh';
  man?: boolean;
  old?: boolean;
  freckles?: boolean;
  scar?: boolean;
  stubble?: boolean;
  mark?: string;
};

const FACE_WOMAN =
  'M110,124 C110,158 119,178 141,194 C149,200 154,203 160,203 C166,203 171,200 179,194 C201,178 210,158 210,124 C210,92 190,76 160,76 C130,76 110,92 110,124 Z';
const FACE_MAN =
  'M109,122 C109,156 113,176 130,192 C142,203 151,210 160,210 C169,210 178,203 190,192 C207,176 211,156 211,122 C211,90 190,76 160,76 C130,76 109,90 109,122 Z';

export function skinOf({ skin = 'fair' }: Face): readonly [string, string] {
  return SKINS[skin];
}

function eye(name: string, x: number, side: -1 | 1, face: Face, line: string): string {
  const { eyes = 'soft', iris = ['#4a2f28', '#a8714f'] } = face;
  const y = face.man ? 156 : 158;
  if (eyes === 'closed') {
    return `<path transform="translate(${x},${y}) scale(${side},1)" d="M-14,4 C-8,-7 8,-8 15,3 M13,0 L19,-2" fill="none" stroke="${line}" stroke-width="3.2" stroke-linecap="round"/>`;
  }
  const { top, bottom, tilt, lash } = EYES[eyes];
  const upper = `C-14,${-top * 0.9} 4,${-top * 1.25} 16,${tilt - 2}`;
  const outline = `M-15,4 ${upper} C15,${bottom * 0.8} 8,${bottom} 0,${bottom} C-8,${bottom} -13,${bottom * 0.8} -15,4 Z`;
  const id = `${name}-eye${side}`;
  const tall = Math.max(top, 10) + 2;
  return `<g transform="translate(${x},${y}) scale(${side},1)"><clipPath id="${id}"><path d="${outline}"/></clipPath>
  <g clip-path="url(#${id})"><path d="${outline}" fill="#fffdfb"/>
    <ellipse cx="0" cy="0" rx="${face.man ? 8.6 : 10.4}" ry="${tall}" fill="${iris[0]}"/>
    <ellipse cx="0" cy="${tall * 0.5}" rx="${face.man ? 6.6 : 8.2}" ry="${tall * 0.56}" fill="${iris[1]}"/>
    <ellipse cx="0" cy="-.5" rx="${face.man ? 3.6 : 4.2}" ry="${tall * 0.42}" fill="${iris[0]}"/>
    <path d="M-18,-22 H20 V${tilt - 1} C4,${-top * 0.78} -10,${-top * 0.62} -18,6 Z" fill="#30203a" opacity=".22"/>
    <circle cx="${-3.6 * side}" cy="${-top * 0.36}" r="${face.man ? 2.4 : 3.2}" fill="#fff"/><circle cx="${4 * side}" cy="${bottom * 0.5}" r="1.7" fill="#fff" opacity=".9"/></g>
  <path d="M-16,6 ${upper} L${face.man ? 18 : 21},${tilt - (face.man ? 3 : 6)} C18,${tilt + 2} 17,${tilt + 1} 15,${tilt + lash - 1} C4,${-top * 1.25 + lash * 1.3} -11,${-top * 0.75 + lash * 0.6} -16,6 Z" fill="${line}"/>
  <path d="M-2,${bottom + 0.6} C5,${bottom + 0.4} 10,${bottom * 0.85} 13,${bottom * 0.55}" fill="none" stroke="${line}" stroke-width="1.2" stroke-linecap="round" opacity=".7"/>
  ${face.man || face.old ? '' : `<path d="M-10,${-top - 3.4} C-2,${-top - 7} 8,${-top - 5} 14,${tilt - 8}" fill="none" stroke="${line}" stroke-width="1" opacity=".45"/>`}</g>`;
}

function mouth({ mouth: kind = 'smile', man }: Face, line: string): string {
  if (kind === 'laugh') {
    return `<g transform="translate(0,${man ? 3 : 0})"><path d="M147,183 C155,187 165,187 173,183 C172,196 166,200 160,200 C154,200 148,196 147,183 Z" fill="#8f3238" stroke="${line}" stroke-width="1.6" stroke-linejoin="round"/><path d="M149,185 C156,188 164,188 171,185 L170,189 C163,191 157,191 150,189 Z" fill="#fff"/><path d="M153,196 C157,192 163,192 167,196 C164,200 156,200 153,196 Z" fill="#ee8383"/></g>`;
  }
  return `<path transform="translate(0,${man ? 4 : 0})" d="${MOUTHS[kind]}" fill="none" stroke="${line}" stroke-width="2.2" stroke-linecap="round"/>`;
}

/** Draws a face without hair. `fringe` is the outline of the hair that shades the forehead. */
export function drawFace(
  name: string,
  face: Face,
  { line, brow: browColor, fringe }: { line: string; brow: string; fringe: string },
): string {
  const [skin, shade] = skinOf(face);
  const shape = face.man ? FACE_MAN : FACE_WOMAN;
  const browY = face.man ? 137 : 136;
  const brow = BROWS[face.brows ?? 'calm'];
  return `<g fill="${skin}" stroke="${line}" stroke-width="1.8"><path d="M111,146 C100,140 98,156 104,168 C107,174 112,176 114,172 Z"/><path d="M209,146 C220,140 222,156 216,168 C213,174 208,176 206,172 Z"/></g>
  <clipPath id="${name}-face"><path d="${shape}"/></clipPath>
  <path d="${shape}" fill="${skin}" stroke="${line}" stroke-width="1.8"/>
  <g clip-path="url(#${name}-face)">
    <path d="${fringe}" transform="translate(1,8)" fill="${shade}" opacity=".6"/>
    <path d="M204,110 C206,150 196,184 160,206 L220,214 V110 Z" fill="${shade}" opacity=".38"/>
    <ellipse cx="124" cy="180" rx="13" ry="7" fill="#ff7f7d" opacity="${face.man ? 0.16 : 0.34}"/><ellipse cx="196" cy="180" rx="13" ry="7" fill="#ff7f7d" opacity="${face.man ? 0.16 : 0.34}"/>
    ${face.stubble ? `<path d="M112,168 C118,182 138,186 146,180 C154,176 166,176 174,180 C182,186 202,182 208,168 L206,214 H114 Z" fill="${browColor}" opacity=".2"/>` : ''}
    ${face.old ? `<path d="M128,172 C132,176 138,177 143,175 M177,175 C182,177 188,176 192,172 M139,180 C134,186 133,192 136,197 M181,180 C186,186 187,192 184,197 M134,106 C150,102 170,102 186,106 M140,115 C152,112 168,112 180,115" fill="none" stroke="${shade}" stroke-width="2" stroke-linecap="round"/>` : ''}
    ${face.freckles ? times(8, (index) => `<circle cx="${(index < 4 ? 122 : 180) + (index % 4) * 6}" cy="${176 + ((index * 7) % 6)}" r="1.2" fill="${shade}"/>`) : ''}
    ${face.scar ? `<path d="M186,128 L198,170 M187,140 l8,-2 M190,152 l8,-2" stroke="#b8625a" stroke-width="2.2" stroke-linecap="round"/>` : ''}
  </g>
  ${eye(name, 137, -1, face, line)}${eye(name, 183, 1, face, line)}
  <g fill="none" stroke="${browColor}" stroke-width="${face.man ? 4 : 2.6}" stroke-linecap="round"><path transform="translate(136,${browY}) scale(-1,1)" d="${brow}"/><path transform="translate(184,${browY})" d="${brow}"/></g>
  <path d="${face.man ? 'M162,160 L165,177 L158,179' : 'M160,174 L162,177 L159,178'}" fill="none" stroke="${shade}" stroke-width="2.4" stroke-linecap="round" stroke-linejoin="round"/>
  ${mouth(face, line)}${face.mark ? `<path d="M160,102 C155,109 155,116 160,121 C165,116 165,109 160,102 Z" fill="${face.mark}"/>` : ''}`;
}
