import { glow, times } from '../scenery';

const OUTLINE =
  'stroke="#4a3540" stroke-width="3.4" stroke-linejoin="round" stroke-linecap="round"';

const whiskers =
  '<path d="M118,330 L40,316 M118,344 L38,348 M120,358 L46,380 M362,330 L440,316 M362,344 L442,348 M360,358 L434,380" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity=".9"/>';

const catEye = (x: number, color: string) =>
  `<g transform="translate(${x},292)"><path d="M-32,4 C-26,-26 24,-30 34,0 C24,26 -22,28 -32,4 Z" fill="${color}" ${OUTLINE}/><ellipse rx="9" ry="22" fill="#2a1a20"/><circle cx="-7" cy="-9" r="7" fill="#fff"/><path d="M-36,2 C-28,-32 26,-36 38,-4" fill="none" stroke="#3a2430" stroke-width="6" stroke-linecap="round"/></g>`;

/** A sitting calico cat with glasses. */
export const calico = `
  <path d="M350,560 C440,540 462,450 428,392 C416,372 394,384 402,404 C424,452 400,500 344,500 Z" fill="#e98b3a" ${OUTLINE}/>
  <path d="M126,640 C104,560 110,470 160,420 H320 C370,470 376,560 354,640 Z" fill="#fffaf3" ${OUTLINE}/>
  <path d="M300,420 C360,452 376,540 354,640 H300 C318,560 316,480 286,424 Z" fill="#e98b3a"/><path d="M150,430 C122,470 112,520 118,566 C146,552 164,510 172,440 Z" fill="#4b3a3c"/>
  <path d="M206,640 C196,580 200,540 206,520 M274,640 C284,580 280,540 274,520" fill="none" ${OUTLINE}/>
  <path d="M96,236 C78,160 88,96 108,70 C146,90 182,130 194,172 Z M384,236 C402,160 392,96 372,70 C334,90 298,130 286,172 Z" fill="#e98b3a" ${OUTLINE}/>
  <path d="M108,206 C102,160 108,122 116,104 C142,122 162,146 170,170 Z M372,206 C378,160 372,122 364,104 C338,122 318,146 310,170 Z" fill="#f7b7a6"/>
  <path d="M240,150 C150,150 78,206 78,300 C78,390 160,440 240,440 C320,440 402,390 402,300 C402,206 330,150 240,150 Z" fill="#fffaf3" ${OUTLINE}/>
  <clipPath id="calico"><path d="M240,150 C150,150 78,206 78,300 C78,390 160,440 240,440 C320,440 402,390 402,300 C402,206 330,150 240,150 Z"/></clipPath>
  <g clip-path="url(#calico)"><path d="M60,120 H232 C232,180 214,236 176,256 C140,276 110,330 60,330 Z" fill="#e98b3a"/><path d="M420,120 H262 C256,180 276,232 312,252 C350,274 372,300 420,306 Z" fill="#4b3a3c"/>
  <path d="M120,180 L160,200 M108,204 L150,220 M104,232 L140,240" stroke="#c96c22" stroke-width="8" stroke-linecap="round"/></g>
  ${catEye(168, '#8fd06a')}${catEye(312, '#8fd06a')}
  <path d="M226,340 C232,334 248,334 254,340 C250,352 244,356 240,358 C236,356 230,352 226,340 Z" fill="#e7807f" ${OUTLINE}/>
  <path d="M240,358 V370 C236,386 212,388 204,376 M240,370 C244,386 268,388 276,376" fill="none" ${OUTLINE}/>${whiskers}
  <path d="M150,428 C200,456 280,456 330,428 L336,450 C284,480 196,480 144,450 Z" fill="#b23a48" ${OUTLINE}/><circle cx="240" cy="478" r="20" fill="#f2c14e" ${OUTLINE}/><path d="M222,476 H258 M240,482 V492" ${OUTLINE}/>
  <path d="M140,262 a34,34 0 1 0 60,0 M280,262 a34,34 0 1 0 60,0" fill="none"/>
  <g fill="none" stroke="#c9963c" stroke-width="5"><circle cx="168" cy="296" r="48"/><circle cx="312" cy="296" r="48"/><path d="M216,290 C230,280 250,280 264,290"/></g>`;

/** A round old diving robot with a glowing face behind its porthole. */
export const diver = `
  <path d="M96,640 C92,560 118,500 168,480 H312 C362,500 388,560 384,640 Z" fill="#e9a93c" ${OUTLINE}/>
  <path d="M92,640 C70,600 54,560 62,520 C70,492 108,496 122,520 L138,640 Z M388,640 C410,600 426,560 418,520 C410,492 372,496 358,520 L342,640 Z" fill="#c98524" ${OUTLINE}/>
  <path d="M168,452 H312 V494 H168 Z" fill="#7b6a58" ${OUTLINE}/><path d="M176,464 H304 M176,480 H304" stroke="#57493c" stroke-width="5"/>
  <rect x="186" y="536" width="108" height="66" rx="10" fill="#3d3a44" ${OUTLINE}/><path d="M196,572 l18,0 8,-18 12,34 10,-24 8,8 32,0" fill="none" stroke="#7ef0c8" stroke-width="4" stroke-linejoin="round"/>
  <path d="M240,136 V92" stroke="#57493c" stroke-width="9"/><circle cx="240" cy="80" r="15" fill="#ff6b4a" ${OUTLINE}/>${glow(240, 80, 56, '#ff8a5a', 0.6)}
  <path d="M240,132 C128,132 84,212 84,300 C84,398 150,460 240,460 C330,460 396,398 396,300 C396,212 352,132 240,132 Z" fill="#f2b84b" ${OUTLINE}/>
  <path d="M120,196 C150,152 200,142 240,142 C206,150 160,168 136,214 C118,250 114,300 120,340 C98,300 100,232 120,196 Z" fill="#ffe0a0"/>
  <path d="M346,400 C376,370 388,330 386,290 C392,380 350,446 262,452 C300,444 328,426 346,400 Z" fill="#c98524"/>
  <path d="M64,262 h26 v84 h-26 c-14,-20 -14,-64 0,-84 Z M416,262 h-26 v84 h26 c14,-20 14,-64 0,-84 Z" fill="#7b6a58" ${OUTLINE}/>
  <circle cx="240" cy="300" r="112" fill="#7b6a58" ${OUTLINE}/><circle cx="240" cy="300" r="92" fill="#123244" ${OUTLINE}/>
  ${times(12, (index) => `<circle cx="240" cy="198" r="5.4" fill="#d9c7a4" transform="rotate(${index * 30} 240 300)"/>`)}
  ${glow(240, 300, 90, '#49d6e8', 0.55)}
  <g fill="#b8fbff"><rect x="188" y="270" width="30" height="48" rx="15"/><rect x="262" y="270" width="30" height="48" rx="15"/></g><path d="M220,344 C230,356 250,356 260,344" fill="none" stroke="#b8fbff" stroke-width="7" stroke-linecap="round"/>
  <path d="M172,252 C184,228 206,214 228,212" fill="none" stroke="#fff" stroke-width="10" stroke-linecap="round" opacity=".55"/>
  <path d="M300,398 l22,18 M318,384 l20,18" stroke="#8a5a1c" stroke-width="5" stroke-linecap="round"/>`;

/** The year beast of Chinese New Year, drawn as a red lion cub with horns. */
export const yearBeast = `
  <path d="M132,640 C116,560 130,490 172,456 H308 C350,490 364,560 348,640 Z" fill="#e2503a" ${OUTLINE}/><path d="M196,640 C186,560 204,500 240,490 C276,500 294,560 284,640 Z" fill="#ffe3c2"/>
  ${times(14, (index) => `<path d="M240,300 m-46,-136 c-22,-62 30,-74 46,-44 c16,-30 68,-18 46,44 Z" fill="${index % 2 ? '#f7b53c' : '#ef8a2c'}" ${OUTLINE} transform="rotate(${index * 25.7} 240 300)"/>`)}
  <path d="M150,178 C120,150 112,104 128,66 C146,96 176,112 196,150 Z M330,178 C360,150 368,104 352,66 C334,96 304,112 284,150 Z" fill="#fff0cf" ${OUTLINE}/><path d="M132,104 l22,-6 M138,128 l26,-10 M348,104 l-22,-6 M342,128 l-26,-10" ${OUTLINE}/>
  <path d="M240,150 C158,150 104,212 104,300 C104,386 166,440 240,440 C314,440 376,386 376,300 C376,212 322,150 240,150 Z" fill="#e8563f" ${OUTLINE}/>
  <path d="M240,286 C196,286 160,318 160,362 C160,408 198,436 240,436 C282,436 320,408 320,362 C320,318 284,286 240,286 Z" fill="#ffe3c2"/>
  <path d="M222,176 C228,196 252,196 258,176 M214,200 C226,222 254,222 266,200" fill="none" stroke="#f7b53c" stroke-width="9" stroke-linecap="round"/>
  ${[178, 302].map((x) => `<g transform="translate(${x},276)"><ellipse rx="31" ry="34" fill="#fff" ${OUTLINE}/><ellipse cy="3" rx="21" ry="25" fill="#3b2230"/><ellipse cy="13" rx="14" ry="11" fill="#a4542e"/><circle cx="-8" cy="-8" r="8" fill="#fff"/><circle cx="8" cy="12" r="4" fill="#fff"/></g>`).join('')}
  <path d="M140,230 C156,212 186,212 200,226 M340,230 C324,212 294,212 280,226" fill="none" stroke="#f7b53c" stroke-width="13" stroke-linecap="round"/>
  <path d="M218,332 C224,318 256,318 262,332 C262,350 248,356 240,356 C232,356 218,350 218,332 Z" fill="#5a2c34" ${OUTLINE}/>
  <path d="M240,356 V372 M196,372 C210,396 232,392 240,372 C248,392 270,396 284,372" fill="none" ${OUTLINE}/><path d="M208,386 l7,20 10,-15 Z M272,386 l-7,20 -10,-15 Z" fill="#fff" ${OUTLINE}/>
  <ellipse cx="136" cy="334" rx="20" ry="12" fill="#ff9a7a" opacity=".8"/><ellipse cx="344" cy="334" rx="20" ry="12" fill="#ff9a7a" opacity=".8"/>`;
