import { times } from '../scenery';

export type ClothColors = {
  main: [plain: string, shade: string];
  /** Usually the colour of a shirt or lining. */
  inner?: string;
  trim?: string;
};

type Draw = (
  cloth: Required<ClothColors>,
  outline: string,
  skin: readonly [string, string],
) => string;

const BODY =
  'M56,600 C52,500 50,410 58,346 C62,304 80,274 112,260 C130,252 141,246 142,234 C148,254 172,254 178,234 C179,246 190,252 208,260 C240,274 258,304 262,346 C270,410 268,500 264,600 Z';
const SLEEVES = 'M94,342 C90,400 92,480 88,600 M226,342 C230,400 228,480 232,600';
const SLEEVE_SHADE =
  'M56,600 C52,500 50,410 58,346 C60,326 66,308 76,294 C72,330 78,420 80,600 Z M264,600 C268,500 270,410 262,346 C260,326 254,308 244,294 C248,330 240,420 240,600 Z';

function body(plain: string, outline: string): string {
  return `<path d="${BODY}" fill="${plain}" ${outline}/><path d="${SLEEVE_SHADE}" fill="#2f2450" opacity=".17"/><path d="${SLEEVES}" fill="none" ${outline} opacity=".8"/>`;
}

function buttons(from: number, count: number, step: number, fill: string, x = 160): string {
  return times(
    count,
    (index) => `<circle cx="${x}" cy="${from + index * step}" r="3.4" fill="${fill}"/>`,
  );
}

/** The wearer's left side is on top. By custom, the reverse is only for the dead. */
const crossedCollar = (trim: string, outline: string) =>
  `<path d="M139,232 L121,248 C127,284 141,310 162,328 L176,308 C158,290 146,268 139,232 Z" fill="${trim}" ${outline}/><path d="M181,232 L199,248 C192,306 158,360 106,404 L88,396 C140,350 172,296 181,232 Z" fill="${trim}" ${outline}/>`;

const CLOTHES = {
  tee: ({ main, trim }, outline, skin) =>
    `${body(main[0], outline)}<path d="M138,236 C142,262 178,262 182,236 L176,224 H144 Z" fill="${skin[0]}"/><path d="M137,238 C141,266 179,266 183,238" fill="none" stroke="${trim}" stroke-width="6"/>`,
  shirt: ({ main, trim, inner }, outline, skin) =>
    `${body(main[0], outline)}<path d="M144,224 H176 L184,244 L160,276 L136,244 Z" fill="${skin[0]}"/><path d="M160,276 V600" ${outline} fill="none"/>${buttons(300, 8, 36, trim)}
    <path d="M140,226 L124,250 L142,286 L160,274 Z M180,226 L196,250 L178,286 L160,274 Z" fill="${inner}" ${outline}/>`,
  suit: ({ main, trim, inner }, outline) =>
    `${body(main[0], outline)}<path d="M136,236 L184,236 L194,262 L160,420 L126,262 Z" fill="${inner}"/>
    <path d="M152,262 H168 L164,278 L172,384 L160,402 L148,384 L156,278 Z" fill="${trim}" ${outline}/>
    <path d="M142,224 L132,246 L150,270 L160,260 Z M178,224 L188,246 L170,270 L160,260 Z" fill="${inner}" ${outline}/>
    <path d="M132,244 L104,262 L110,316 L98,326 L158,424 L150,350 L128,268 Z M188,244 L216,262 L210,316 L222,326 L162,424 L170,350 L192,268 Z" fill="${main[1]}" ${outline}/>
    <path d="M160,424 V600" ${outline} fill="none"/><path d="M206,342 L228,338 L226,352 L206,354 Z" fill="${inner}"/>`,
  hoodie: ({ main, trim }, outline) =>
    `${body(main[0], outline)}<path d="M128,232 C104,240 96,262 110,280 C130,302 190,302 210,280 C224,262 216,240 192,232 C196,256 180,268 160,268 C140,268 124,256 128,232 Z" fill="${main[0]}" ${outline}/>
    <path d="M134,238 C132,258 146,268 160,268 C174,268 188,258 186,238" fill="${main[1]}"/>
    <path d="M144,290 C142,320 146,340 142,356 M176,290 C178,320 174,340 178,356" fill="none" stroke="${trim}" stroke-width="4" stroke-linecap="round"/>
    <path d="M118,470 C120,440 126,426 134,420 H186 C194,426 200,440 202,470" fill="none" ${outline}/>`,
  sweater: ({ main, trim }, outline) =>
    `${body(main[0], outline)}<path d="M140,208 C150,216 170,216 180,208 L186,246 C174,258 146,258 134,246 Z" fill="${main[0]}" ${outline}/>
    <path d="M146,216 V250 M153,218 V253 M160,219 V254 M167,218 V253 M174,216 V250" stroke="${main[1]}" stroke-width="2"/>
    <g fill="none" stroke="${trim}" stroke-width="2.4" opacity=".7">${times(5, (index) => `<path d="M${126 + index * 17},290 q7,12 0,24 q-7,12 0,24 q7,12 0,24 q-7,12 0,24 q7,12 0,24 q-7,12 0,24"/>`)}</g>`,
  cardigan: ({ main, trim, inner }, outline, skin) =>
    `${body(main[0], outline)}<path d="M138,228 H182 L190,262 L160,440 L130,262 Z" fill="${inner}"/><path d="M144,224 H176 L180,238 C172,250 148,250 140,238 Z" fill="${skin[0]}"/>
    <path d="M138,230 C122,262 134,360 158,446 L146,452 C118,370 104,290 124,246 Z M182,230 C198,262 186,360 162,446 L174,452 C202,370 216,290 196,246 Z" fill="${main[1]}" ${outline}/>
    <path d="M160,446 V600" ${outline} fill="none"/>${buttons(468, 4, 34, trim, 168)}`,
  apron: ({ main, trim, inner }, outline, skin) =>
    `${body(inner, outline)}<path d="M144,224 H176 L184,244 L160,272 L136,244 Z" fill="${skin[0]}"/>
    <path d="M140,226 L126,248 L144,280 L160,270 Z M180,226 L194,248 L176,280 L160,270 Z" fill="${inner}" ${outline}/>
    <path d="M116,262 L126,330 M204,262 L194,330" stroke="${main[0]}" stroke-width="11"/>
    <path d="M116,326 H204 L212,420 C226,470 228,540 228,600 H92 C92,540 94,470 108,420 Z" fill="${main[0]}" ${outline}/>
    <rect x="130" y="440" width="60" height="46" rx="6" fill="${main[1]}" opacity=".6"/><rect x="168" y="344" width="26" height="12" rx="3" fill="${trim}"/>`,
  trench: ({ main, trim, inner }, outline) =>
    `${body(main[0], outline)}<path d="M136,232 H184 L196,268 L160,410 L124,268 Z" fill="${inner}"/>
    <path d="M140,218 L104,246 L112,300 L92,304 L154,420 L146,330 Z M180,218 L216,246 L208,300 L228,304 L166,420 L174,330 Z" fill="${main[0]}" ${outline}/>
    <path d="M160,420 V600" fill="none" ${outline}/>${buttons(440, 3, 46, trim, 140)}${buttons(440, 3, 46, trim, 180)}
    <path d="M84,474 H236 V494 H84 Z" fill="${main[1]}" ${outline}/><rect x="148" y="470" width="24" height="28" fill="none" stroke="${trim}" stroke-width="4"/>`,
  leather: ({ main, trim, inner }, outline, skin) =>
    `${body(main[0], outline)}<path d="M136,232 H184 L192,270 L166,600 H140 L128,270 Z" fill="${inner}"/><path d="M144,224 H176 L182,238 C172,254 148,254 138,238 Z" fill="${skin[0]}"/>
    <path d="M138,228 L100,250 L114,312 L96,318 L138,420 L138,600 L128,600 L126,420 Z M182,228 L220,250 L206,312 L224,318 L180,420 L172,600 L184,600 L194,420 Z" fill="${main[1]}" ${outline}/>
    <path d="M104,356 L126,348 M216,356 L196,348 M138,424 V600 M180,424 L172,600" stroke="${trim}" stroke-width="3.4"/>`,
  coat: ({ main, trim, inner }, outline) =>
    `${body(main[0], outline)}<path d="M136,232 H184 L194,262 L160,470 L126,262 Z" fill="${inner}"/>
    <path d="M142,222 L130,246 L150,276 L160,262 Z M178,222 L190,246 L170,276 L160,262 Z" fill="${inner}" ${outline}/>
    <path d="M130,244 L108,262 L108,330 L158,474 L146,340 Z M190,244 L212,262 L212,330 L162,474 L174,340 Z" fill="${main[0]}" ${outline}/><path d="M160,474 V600" fill="none" ${outline}/>
    <path d="M196,366 H230 V374 H196 Z" fill="${main[1]}"/><path d="M204,352 V368 M212,348 V368" stroke="${trim}" stroke-width="4" stroke-linecap="round"/>`,
  robe: ({ main, trim, inner }, outline, skin) =>
    `${body(main[0], outline)}<path d="M144,224 H176 L186,240 L160,290 L134,240 Z" fill="${skin[0]}"/><path d="M134,240 L160,290 L186,240 L196,262 L160,330 L124,262 Z" fill="${inner}"/>${crossedCollar(trim, outline)}
    <path d="M88,396 C130,408 190,408 232,396 V434 C190,446 130,446 88,434 Z" fill="${trim}" ${outline}/><path d="M150,404 H172 L168,600 H152 Z" fill="${inner}" ${outline}/>
    <path d="M112,500 C108,540 106,570 104,600 M206,500 C210,540 212,570 214,600" fill="none" stroke="${main[1]}" stroke-width="5"/>`,
  layered: ({ main, trim, inner }, outline, skin) =>
    `${body(inner, outline)}<path d="M144,224 H176 L186,240 L160,290 L134,240 Z" fill="${skin[0]}"/>${crossedCollar(trim, outline)}
    <path d="M96,396 H224 V430 H96 Z" fill="${trim}" ${outline}/>
    <path d="M134,238 C100,252 76,268 62,304 C44,360 40,480 36,600 H122 C126,500 120,400 112,330 C108,300 116,268 134,238 Z M186,238 C220,252 244,268 258,304 C276,360 280,480 284,600 H198 C194,500 200,400 208,330 C212,300 204,268 186,238 Z" fill="${main[0]}" ${outline}/>
    <path d="M134,238 C116,268 108,300 112,330 C120,400 126,500 122,600 M186,238 C204,268 212,300 208,330 C200,400 194,500 198,600" fill="none" stroke="${trim}" stroke-width="6"/>`,
  armor: ({ main, trim, inner }, outline) =>
    `${body(inner, outline)}<path d="M134,236 C142,250 178,250 186,236 L194,256 C176,272 144,272 126,256 Z" fill="${trim}" ${outline}/>
    <path d="M108,272 C140,286 180,286 212,272 L220,440 H100 Z" fill="${main[0]}" ${outline}/>
    <g fill="none" stroke="${main[1]}" stroke-width="2.4">${times(7, (row) => `<path d="M104,${300 + row * 22} ${times(8, () => 'q7,10 14,0')}"/>`)}</g>
    <path d="M114,258 C70,262 40,300 42,364 C66,372 92,366 106,350 C102,314 106,284 114,258 Z M206,258 C250,262 280,300 278,364 C254,372 228,366 214,350 C218,314 214,284 206,258 Z" fill="${main[0]}" ${outline}/>
    <path d="M50,338 C70,344 90,340 104,328 M56,312 C74,318 92,314 106,302 M270,338 C250,344 230,340 216,328 M264,312 C246,318 228,314 214,302" fill="none" stroke="${trim}" stroke-width="4"/>
    <circle cx="160" cy="336" r="24" fill="${trim}" ${outline}/><circle cx="160" cy="336" r="13" fill="${main[1]}"/>
    <path d="M94,440 H226 V470 H94 Z" fill="${trim}" ${outline}/>`,
  cloak: ({ main, trim, inner }, outline) =>
    `${body(inner, outline)}<path d="M160,262 V600" fill="none" ${outline}/>
    <path d="M122,238 C84,250 40,290 32,380 C26,460 24,540 20,600 H138 C146,500 150,380 150,268 Z M198,238 C236,250 280,290 288,380 C294,460 296,540 300,600 H182 C174,500 170,380 170,268 Z" fill="${main[0]}" ${outline}/>
    <path d="M150,268 C150,380 146,500 138,600 M170,268 C170,380 174,500 182,600" fill="none" stroke="${trim}" stroke-width="5"/>
    <path d="M116,236 C124,262 196,262 204,236 L218,254 C196,290 124,290 102,254 Z" fill="${main[1]}" ${outline}/><circle cx="160" cy="274" r="10" fill="${trim}" ${outline}/>`,
  uniform: ({ main, trim, inner }, outline) =>
    `${body(main[0], outline)}<path d="M136,226 C146,240 174,240 184,226 L192,258 L160,276 L128,258 Z" fill="${main[1]}" ${outline}/><path d="M160,276 V600" fill="none" ${outline}/>
    <path d="M62,366 L94,372 M258,366 L226,372 M92,402 H228" stroke="${trim}" stroke-width="13"/><path d="M62,366 L94,372 M258,366 L226,372 M92,402 H228" stroke="${inner}" stroke-width="5"/>
    <rect x="110" y="318" width="38" height="30" rx="3" fill="${main[1]}"/><rect x="176" y="318" width="38" height="14" rx="3" fill="${trim}"/>`,
  spacesuit: ({ main, trim, inner }, outline) =>
    `${body(main[0], outline)}<path d="M112,236 C116,214 204,214 208,236 C214,262 196,280 160,280 C124,280 106,262 112,236 Z" fill="${main[1]}" ${outline}/><path d="M122,236 C126,222 194,222 198,236 C200,254 186,266 160,266 C134,266 120,254 122,236 Z" fill="${inner}"/>
    <path d="M110,330 H210 V420 H110 Z" fill="${main[0]}" ${outline}/><circle cx="132" cy="354" r="9" fill="${trim}"/><rect x="152" y="346" width="44" height="16" rx="4" fill="${inner}"/><path d="M122,386 H198 M122,400 H176" stroke="${main[1]}" stroke-width="5"/>
    <path d="M60,350 L94,356 M260,350 L226,356" stroke="${trim}" stroke-width="10"/>`,
  vest: ({ main, trim, inner }, outline, skin) =>
    `${body(inner, outline)}<path d="M144,224 H176 L184,244 L160,272 L136,244 Z" fill="${skin[0]}"/>
    <path d="M118,258 C112,300 104,360 98,600 H158 V372 L130,256 Z M202,258 C208,300 216,360 222,600 H162 V372 L190,256 Z" fill="${main[0]}" ${outline}/>
    <path d="M140,226 L124,250 L144,284 L160,270 Z M180,226 L196,250 L176,284 L160,270 Z" fill="${inner}" ${outline}/>${buttons(392, 6, 34, trim, 168)}`,
  padded: ({ main, trim, inner }, outline) =>
    `${body(main[0], outline)}<path d="M138,224 C148,236 172,236 182,224 L188,248 C174,262 146,262 132,248 Z" fill="${inner}" ${outline}/><path d="M166,258 C176,300 178,340 178,600" fill="none" ${outline}/>
    <g fill="${trim}">${times(26, (index) => `<g transform="translate(${74 + ((index * 53) % 176)},${286 + ((index * 37) % 300)}) rotate(${index * 40})">${times(5, (petal) => `<circle cy="-5" r="3.6" transform="rotate(${petal * 72})"/>`)}</g>`)}</g>
    ${times(4, (index) => `<path d="M168,${296 + index * 56} h24" stroke="${inner}" stroke-width="6" stroke-linecap="round"/>`)}`,
} satisfies Record<string, Draw>;

export type ClothKind = keyof typeof CLOTHES;

export function drawClothes(
  kind: ClothKind,
  { main, inner = '#fffaf2', trim = '#d9b36a' }: ClothColors,
  outline: string,
  skin: readonly [string, string],
): string {
  return CLOTHES[kind]({ main, inner, trim }, outline, skin);
}
