export type FigurePalette = {
  skin: [plain: string, shade: string];
  hair: [plain: string, shade: string, light: string];
  iris: [dark: string, light: string];
  cloth: [plain: string, shade: string];
  trim: string;
  line: string;
};

type FigureOptions = {
  lineWidth?: number;
  blush?: string;
  eyesClosed?: boolean;
  outfit?: (p: FigurePalette, outline: string) => string;
  behind?: string;
  front?: string;
  transform?: string;
  shortHair?: boolean;
};

const HAIR_LONG =
  'M156,46 C102,46 80,94 86,148 C90,186 84,216 58,242 C74,243 88,238 98,230 C96,246 88,258 78,266 C104,264 122,254 134,246 L190,246 C208,254 232,270 268,270 C256,262 248,252 244,242 C262,252 290,254 314,240 C286,234 266,220 256,200 C272,208 290,208 306,198 C264,190 240,160 234,138 C236,88 212,46 156,46 Z';
const HAIR_BOB =
  'M156,46 C102,46 78,94 82,150 C84,180 80,204 68,222 C84,224 98,220 106,212 C106,222 104,228 98,234 C116,236 130,230 138,222 L184,222 C196,234 214,238 228,232 C222,226 220,220 220,212 C230,220 244,222 258,214 C244,204 238,180 236,148 C240,90 212,46 156,46 Z';
const NECK = 'M145,184 L145,216 C145,232 175,232 175,216 L175,184 Z';
const FACE =
  'M109,126 C109,160 119,180 142,195 C150,200 155,203 160,203 C165,203 170,200 178,195 C201,180 211,160 211,126 C211,94 190,78 160,78 C130,78 109,94 109,126 Z';
const BANGS =
  'M94,164 C84,100 106,48 156,48 C212,48 238,98 226,164 C218,153 213,139 210,122 C209,135 206,144 199,152 C199,134 193,116 180,100 C183,116 181,130 172,141 C171,124 166,110 158,98 C158,116 151,134 137,145 C140,130 139,118 136,106 C132,126 126,142 113,154 C113,141 112,130 110,120 C107,138 102,154 94,164 Z';
const LOCK_LEFT =
  'M97,136 C92,168 98,194 90,222 C87,234 80,244 70,250 C92,248 108,232 112,206 C114,188 108,166 112,146 Z';
const LOCK_RIGHT =
  'M223,136 C228,168 224,192 236,216 C242,228 252,236 264,240 C240,244 216,232 210,206 C207,188 212,166 208,146 Z';
const CROWN_STRANDS =
  'M142,50 C124,62 112,84 109,112 M152,56 C142,70 137,86 136,102 M166,54 C176,64 181,78 182,96 M182,56 C200,70 208,92 210,116';
const LONG_STRANDS =
  'M102,160 C100,186 104,206 94,230 M218,160 C220,186 218,206 232,224 M240,176 C250,206 268,228 290,238 M98,196 C96,212 92,224 82,234';
const SHINE =
  'M108,108 C110,92 122,82 134,80 C128,88 126,94 126,104 C121,98 114,100 108,108 Z M136,79 C154,74 176,76 190,84 C186,86 185,92 187,101 C181,91 175,89 171,96 C167,86 157,85 153,97 C149,88 141,90 137,100 Z M196,88 C206,94 211,102 211,112 C206,105 200,104 195,108 Z';

function eye(x: number, side: -1 | 1, p: Pick<FigurePalette, 'iris' | 'line'>): string {
  const id = side < 0 ? 'eye-l' : 'eye-r';
  return `<g transform="translate(${x},159) scale(${1.06 * side},1.06)">
    <clipPath id="${id}"><path d="M-16,5 C-14,-12 6,-17 16,-5 C17,8 10,17 0,17 C-10,17 -15,12 -16,5 Z"/></clipPath>
    <g clip-path="url(#${id})">
      <rect x="-18" y="-18" width="36" height="36" fill="#fff"/>
      <ellipse cx="-1" cy="1" rx="13" ry="17" fill="${p.iris[0]}"/>
      <ellipse cx="-1" cy="9" rx="10.5" ry="9" fill="${p.iris[1]}"/>
      <ellipse cx="-1" cy="0" rx="5" ry="7" fill="${p.iris[0]}"/>
      <path d="M-18,-18 H18 V-6 C6,-15 -10,-11 -18,2 Z" fill="#000" opacity=".18"/>
    </g>
    <path d="M-17,6 C-14,-12 5,-19 17,-7 L22,-10 C21,-5 20,-2 18,3 C10,-10 -7,-12 -17,6 Z" fill="${p.line}"/>
    <path d="M2,18 C8,17 13,13 15,8" fill="none" stroke="${p.line}" stroke-width="1.6" stroke-linecap="round"/>
    <circle cx="${-5 * side}" cy="-5" r="4.6" fill="#fff"/><circle cx="${5 * side}" cy="9" r="2.4" fill="#fff"/>
  </g>`;
}

function closedEye(x: number, side: -1 | 1, p: Pick<FigurePalette, 'line'>): string {
  return `<path transform="translate(${x},161) scale(${side},1)" d="M-15,-2 C-9,8 7,9 16,-1 L20,-1 M12,4 L17,7" fill="none" stroke="${p.line}" stroke-width="3.4" stroke-linecap="round"/>`;
}

const TORSO =
  'M64,334 C66,290 84,262 126,246 C140,240 145,234 145,218 L175,218 C175,234 180,240 194,246 C236,262 254,290 256,334 Z';

function sailorSuit(p: FigurePalette, outline: string): string {
  return `<path d="${TORSO}" fill="${p.cloth[0]}" ${outline}/>
  <path d="M64,334 C66,300 76,280 96,264 C92,290 94,312 98,334 Z M256,334 C254,300 244,280 224,264 C228,290 226,312 222,334 Z" fill="${p.cloth[1]}"/>
  <path d="M144,214 L176,214 L184,240 L160,292 L136,240 Z" fill="${p.skin[0]}"/>
  <path d="M138,238 C120,246 104,252 92,264 C108,284 132,296 158,302 L162,302 C188,296 212,284 228,264 C216,252 200,246 182,238 L160,284 Z" fill="${p.trim}" ${outline}/>
  <path d="M102,265 C118,280 138,288 160,292 C182,288 202,280 218,265" fill="none" stroke="${p.cloth[0]}" stroke-width="2.6"/>
  <path d="M160,288 C146,276 130,278 124,290 C134,302 150,300 160,292 C170,300 186,302 196,290 C190,278 174,276 160,288 Z M156,294 L144,326 L158,318 L162,318 L176,326 L164,294 Z" fill="${p.iris[1]}" ${outline}/>`;
}

/** The wearer's left lapel is on top. By custom, the reverse is only for the dead. */
export function robe(p: FigurePalette, outline: string): string {
  return `<path d="${TORSO}" fill="${p.cloth[0]}" ${outline}/>
  <path d="M64,334 C66,300 76,280 96,264 C100,290 106,312 118,334 Z M256,334 C254,300 244,280 224,264 C220,290 214,312 202,334 Z" fill="${p.cloth[1]}"/>
  <path d="M144,214 L176,214 L184,240 L160,294 L136,240 Z" fill="${p.skin[0]}"/>
  <path d="M138,238 L124,248 C134,282 166,312 206,334 L226,334 C180,308 146,276 138,238 Z" fill="${p.trim}" ${outline}/>
  <path d="M182,238 L196,248 C186,280 156,310 118,334 L98,334 C140,308 172,276 182,238 Z" fill="${p.trim}" ${outline}/>
  <path d="M190,252 C178,282 148,310 106,334" fill="none" stroke="${p.cloth[0]}" stroke-width="2"/>`;
}

export function scarf(p: FigurePalette, outline: string): string {
  return `<path d="${TORSO}" fill="${p.cloth[0]}" ${outline}/>
  <path d="M64,334 C66,300 76,280 96,264 C92,290 94,312 98,334 Z" fill="${p.cloth[1]}"/>
  <path d="M196,250 C226,262 258,254 296,270 C280,276 272,284 268,296 C240,280 214,284 190,274 Z" fill="${p.trim}" ${outline}/>
  <path d="M122,232 C132,246 188,246 198,232 C212,244 212,262 202,270 C180,284 140,284 118,270 C108,262 108,244 122,232 Z" fill="${p.trim}" ${outline}/>
  <path d="M116,252 C140,268 180,268 204,252 M210,262 C236,272 258,268 280,276" fill="none" stroke="${p.line}" stroke-width="1.8" opacity=".5" stroke-linecap="round"/>`;
}

export function gown(p: FigurePalette, outline: string): string {
  return `<path d="${TORSO}" fill="${p.skin[0]}" ${outline}/>
  <path d="M145,218 L175,218 L178,244 C166,252 154,252 142,244 Z" fill="${p.skin[1]}" opacity=".5"/>
  <path d="M60,334 C62,306 70,288 84,278 C104,292 134,302 160,296 C186,302 216,292 236,278 C250,288 258,306 260,334 Z" fill="${p.cloth[0]}" ${outline}/>
  <path d="M76,284 C84,272 96,276 100,286 C108,280 122,284 124,296 C134,288 148,292 152,300 L160,304 L168,300 C172,292 186,288 196,296 C198,284 212,280 220,286 C224,276 236,272 244,284" fill="none" stroke="${p.trim}" stroke-width="6" stroke-linecap="round"/>
  <path d="M126,250 C138,270 182,270 194,250" fill="none" stroke="${p.trim}" stroke-width="4"/>
  <path d="M160,262 L168,274 L160,288 L152,274 Z" fill="${p.iris[1]}" stroke="${p.trim}" stroke-width="3"/>
  <path d="M112,312 L108,334 M160,312 V334 M208,312 L212,334" stroke="${p.cloth[1]}" stroke-width="6"/>`;
}

export function armor(p: FigurePalette, outline: string): string {
  return `<path d="${TORSO}" fill="${p.cloth[1]}" ${outline}/>
  <path d="M132,238 L146,214 L174,214 L188,238 L176,252 L144,252 Z" fill="${p.cloth[0]}" ${outline}/>
  <path d="M110,258 L144,254 L160,270 L176,254 L210,258 L204,334 L116,334 Z" fill="${p.cloth[0]}" ${outline}/>
  <path d="M36,334 L44,280 L84,250 L112,262 L104,334 Z M284,334 L276,280 L236,250 L208,262 L216,334 Z" fill="${p.cloth[0]}" ${outline}/>
  <path d="M50,286 L86,262 L100,268 M270,286 L234,262 L220,268 M126,272 L150,290 L150,316 M194,272 L170,290 L170,316" fill="none" stroke="${p.trim}" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>`;
}

export function jacket(p: FigurePalette, outline: string): string {
  const studs = [
    [104, 268],
    [114, 284],
    [124, 300],
    [216, 268],
    [206, 284],
    [196, 300],
    [78, 290],
    [242, 290],
  ].map(([x, y]) => `<circle cx="${x}" cy="${y}" r="4"/>`);
  return `<path d="${TORSO}" fill="${p.cloth[0]}" ${outline}/>
  <path d="M144,214 L176,214 L190,240 L160,334 L130,240 Z" fill="${p.skin[0]}"/>
  <path d="M132,286 L188,286 L180,334 L140,334 Z" fill="${p.cloth[1]}"/>
  <path d="M136,236 L98,252 L112,296 L98,300 L146,334 L138,284 Z M184,236 L222,252 L208,296 L222,300 L174,334 L182,284 Z" fill="${p.cloth[1]}" ${outline}/>
  <path d="M141,222 C150,230 170,230 179,222 L180,234 C168,242 152,242 140,234 Z" fill="${p.line}"/>
  <g fill="${p.trim}" stroke="${p.line}" stroke-width="1.2">${studs.join('')}</g>`;
}

/** Draws the features of a face, as the texture for a 3D head. */
export function faceFeatures(p: Pick<FigurePalette, 'iris' | 'line'>): string {
  return `<g transform="translate(-80,-92) scale(1.5)"><ellipse cx="124" cy="182" rx="12" ry="7" fill="#ff7d7d" opacity=".45"/><ellipse cx="196" cy="182" rx="12" ry="7" fill="#ff7d7d" opacity=".45"/>
  ${eye(136, -1, p)}${eye(184, 1, p)}
  <path d="M121,137 C128,131 139,131 147,134 M173,134 C181,131 192,131 199,137" fill="none" stroke="${p.line}" stroke-width="3" stroke-linecap="round"/>
  <path d="M150,192 C156,199 164,199 170,192" fill="none" stroke="${p.line}" stroke-width="2.6" stroke-linecap="round"/></g>`;
}

/** Draws a girl from the front, with long hair or a bob. */
export function figure(p: FigurePalette, options: FigureOptions = {}): string {
  const { lineWidth = 2.4, blush = '#ff7d7d', outfit = sailorSuit } = options;
  const outline = `stroke="${p.line}" stroke-width="${lineWidth}" stroke-linejoin="round"`;
  const eyes = options.eyesClosed ? closedEye : eye;
  return `<g transform="${options.transform ?? 'translate(-19,-36) scale(1.12)'}">
  ${options.behind ?? ''}
  <path d="${options.shortHair ? HAIR_BOB : HAIR_LONG}" fill="${p.hair[1]}" ${outline}/>
  ${outfit(p, outline)}
  <clipPath id="neck"><path d="${NECK}"/></clipPath><clipPath id="face"><path d="${FACE}"/></clipPath>
  <path d="${NECK}" fill="${p.skin[0]}"/>
  <path clip-path="url(#neck)" d="M120,180 H200 V200 C184,218 170,222 160,222 C150,222 136,218 120,200 Z" fill="${p.skin[1]}"/>
  <path d="${FACE}" fill="${p.skin[0]}" ${outline}/>
  <g clip-path="url(#face)"><path d="${BANGS}" transform="translate(2,9)" fill="${p.skin[1]}" opacity=".75"/>
  <ellipse cx="124" cy="180" rx="12" ry="6" fill="${blush}" opacity=".4"/><ellipse cx="196" cy="180" rx="12" ry="6" fill="${blush}" opacity=".4"/></g>
  ${eyes(138, -1, p)}${eyes(182, 1, p)}
  <path d="M121,137 C128,131 139,131 147,134 M173,134 C181,131 192,131 199,137" fill="none" stroke="${p.hair[1]}" stroke-width="2.6" stroke-linecap="round"/>
  <path d="M159,177 L161,179" stroke="${p.skin[1]}" stroke-width="3" stroke-linecap="round"/>
  <path d="M152,187 C156,192 164,192 168,187" fill="none" stroke="${p.line}" stroke-width="2.2" stroke-linecap="round"/>
  ${options.shortHair ? '' : `<path d="${LOCK_LEFT}" fill="${p.hair[0]}" ${outline}/><path d="${LOCK_RIGHT}" fill="${p.hair[0]}" ${outline}/>`}
  <path d="${BANGS}" fill="${p.hair[0]}" ${outline}/>
  <path d="${SHINE}" fill="${p.hair[2]}" opacity=".85"/>
  <path d="${CROWN_STRANDS} ${options.shortHair ? '' : LONG_STRANDS}" fill="none" stroke="${p.hair[1]}" stroke-width="1.8" stroke-linecap="round" opacity=".8"/>
  ${options.front ?? ''}</g>`;
}

const PROFILE_SKIN =
  'M152,76 C137,83 126,98 124,112 C123,120 121,126 119,131 C116,141 107,151 104,158 C102,162 106,165 112,165 C110,168 107,171 108,174 C109,176 112,177 114,177 C111,179 109,183 111,186 C113,189 114,190 113,193 C110,199 113,207 121,209 C133,212 146,206 156,200 C158,216 156,232 146,244 C130,258 96,262 80,286 L66,334 L268,334 L254,290 C240,268 216,258 208,244 C202,230 204,206 210,190 L210,110 Z';
const PROFILE_HAIR =
  'M144,92 C140,62 172,40 208,48 C250,56 268,96 258,136 C252,162 236,190 212,202 C212,188 204,178 196,170 C190,176 178,176 173,166 C178,150 174,138 162,128 C152,120 145,108 144,92 Z';
const BUN = 'M236,62 C252,40 290,44 298,72 C306,102 282,122 258,114 C240,108 228,82 236,62 Z';

/** Draws a woman with her hair up, looking to the left. */
export function profile(p: FigurePalette, options: FigureOptions = {}): string {
  const { lineWidth = 2.4, blush = '#ff7d7d' } = options;
  const outline = `stroke="${p.line}" stroke-width="${lineWidth}" stroke-linejoin="round"`;
  return `<g transform="${options.transform ?? 'translate(-14,-20) scale(1.06)'}">
  ${options.behind ?? ''}
  <path d="${BUN}" fill="${p.hair[0]}" ${outline}/>
  <clipPath id="side"><path d="${PROFILE_SKIN}"/></clipPath>
  <path d="${PROFILE_SKIN}" fill="${p.skin[0]}" ${outline}/>
  <g clip-path="url(#side)">
    <path d="M121,209 C133,212 146,206 156,200 C176,190 190,176 196,164 L214,160 L216,250 C196,250 172,240 157,214 C146,216 132,216 121,209 Z" fill="${p.skin[1]}" opacity=".8"/>
    <ellipse cx="140" cy="168" rx="15" ry="9" fill="${blush}" opacity=".35"/>
    <path d="M66,334 L76,292 C110,300 196,304 262,286 L268,334 Z" fill="${p.cloth[0]}" ${outline}/>
    <path d="M74,298 C110,306 200,310 262,292" fill="none" stroke="${p.trim}" stroke-width="6"/>
  </g>
  <path d="M108,174 C112,175 116,177 120,176 C117,181 113,185 110,184 C109,181 111,179 114,177 Z" fill="${p.trim}" opacity=".8"/>
  <path d="M129,118 C136,113 145,113 152,118" fill="none" stroke="${p.hair[1]}" stroke-width="3" stroke-linecap="round"/>
  <path d="M125,137 C130,144 141,144 149,138 M127,141 L122,145 M133,143 L130,149 M140,143 L140,149" fill="none" stroke="${p.line}" stroke-width="2.6" stroke-linecap="round"/>
  <path d="M178,142 C190,138 196,152 188,162 C184,168 178,168 176,162 Z" fill="${p.skin[0]}" ${outline}/>
  <path d="${PROFILE_HAIR}" fill="${p.hair[0]}" ${outline}/>
  <path d="M150,96 C158,74 190,62 220,76 M156,112 C166,86 206,82 240,106 M168,126 C186,110 220,112 250,134 M244,66 C262,58 282,66 288,84" fill="none" stroke="${p.hair[2]}" stroke-width="3.4" stroke-linecap="round" opacity=".7"/>
  <path d="M152,86 C166,60 204,54 236,72 M176,140 C200,126 226,132 248,146 M186,160 C206,152 226,156 238,166 M252,58 C274,62 284,92 266,108" fill="none" stroke="${p.hair[1]}" stroke-width="2.2" stroke-linecap="round"/>
  ${options.front ?? ''}</g>`;
}
