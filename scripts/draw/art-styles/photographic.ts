import { dice, glow, grain, scatter, sky, times, vignette } from '../scenery';

function blur(content: string, deviation: number): string {
  const id = `blur${String(deviation).replace('.', '_')}`;
  return `<filter id="${id}" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="${deviation}"/></filter><g filter="url(#${id})">${content}</g>`;
}

/** Draws long hair from behind, hair by hair and lit from the left. */
function hairFromBehind(): string {
  const roll = dice(5);
  return times(1500, () => {
    const across = roll() * 2 - 1;
    const layer = roll();
    const [x, y] = [160 + across * 8, 74 + roll() * 8];
    const spread = Math.sign(across) * Math.sqrt(Math.abs(across));
    const bulge = 160 + spread * (62 + layer * 4);
    const end = 166 + across * 66 + (roll() - 0.5) * 34;
    const light = Math.max(0, -across - 0.35) ** 1.5 * 190 + roll() * 34 + (roll() < 0.04 ? 70 : 0);
    const color = `rgb(${(46 + light).toFixed(0)},${(28 + light * 0.66).toFixed(0)},${(18 + light * 0.36).toFixed(0)})`;
    return `<path d="M${x.toFixed(1)},${y.toFixed(1)} C${bulge.toFixed(1)},${(66 + Math.abs(across) * 18).toFixed(1)} ${(160 + spread * 74).toFixed(1)},${(150 + roll() * 30).toFixed(1)} ${end.toFixed(1)},${(236 + roll() * 66 - Math.abs(across) * 34).toFixed(1)}" stroke="${color}" stroke-width="${(0.7 + roll() * 1.1).toFixed(1)}"/>`;
  });
}

export const PHOTOGRAPHIC: Record<string, () => string> = {
  photo: () => {
    const lights = (seed: number, color: string, from: number, to: number) =>
      `<g fill="${color}" opacity=".5">${scatter(seed, 16, '<circle r="11" stroke="#fff" stroke-opacity=".35" stroke-width="1.2"/>', { from, to, small: 0.5, large: 1.7 })}</g>`;
    return `${sky('#5c7fa8', '#d9a58c', '#ffcf94', '#6a5566', '#2f2c3c')}
    ${blur('<path d="M0,196 L30,170 L62,182 L90,160 L130,178 L180,166 L230,184 L280,162 L320,178 V320 H0 Z" fill="#4f4660"/>', 7)}
    ${blur(`${lights(4, '#ffc46a', 180, 310)}${lights(8, '#ff8f5a', 190, 300)}${lights(15, '#ffe9c0', 176, 280)}`, 0.9)}
    ${glow(30, 140, 190, '#ffe0a8', 0.85)}
    <linearGradient id="shirt"><stop offset=".05" stop-color="#fff0d8"/><stop offset=".3" stop-color="#c9b8b0"/><stop offset="1" stop-color="#6a6474"/></linearGradient>
    <path d="M36,330 C40,280 78,256 128,244 L196,244 C246,256 284,282 290,330 Z" fill="url(#shirt)"/>
    <path d="M160,74 C116,74 98,110 100,150 C100,190 102,226 114,244 L218,248 C228,220 224,186 220,150 C222,110 204,74 160,74 Z" fill="#2a1a12"/>
    <g fill="none" stroke-linecap="round">${hairFromBehind()}</g>
    ${glow(20, 120, 170, '#ffdca0', 0.4)}${vignette('#1a1020', 0.45)}`;
  },

  film: () => {
    const roll = dice(6);
    const lamp = (x: number, y: number, radius: number, color: string) =>
      `${glow(x, y, radius * 2.6, color, 0.5)}<circle cx="${x}" cy="${y}" r="${radius}" fill="${color}" opacity=".85"/>`;
    return `${sky('#050b14', '#0f2530', '#1c2f34', '#0a1014')}
    ${blur(
      `<path d="M0,40 H84 V196 H0 Z M236,20 H320 V200 H236 Z" fill="#0a141c"/>
      ${times(12, () => `<rect x="${(roll() < 0.5 ? 4 : 244) + roll() * 62}" y="${50 + roll() * 120}" width="10" height="12" fill="#ffb45a" opacity="${0.3 + roll() * 0.7}"/>`)}
      <rect x="14" y="96" width="16" height="56" fill="#ff3a4a"/><rect x="290" y="80" width="14" height="64" fill="#2fe0c8"/>`,
      2.4,
    )}
    ${lamp(70, 66, 13, '#ffc06a')}${lamp(112, 104, 9, '#ffb45a')}${lamp(136, 128, 6, '#ffd08a')}${lamp(250, 70, 12, '#ff9a4a')}${lamp(214, 108, 8, '#ffc06a')}${lamp(192, 132, 5, '#ff6a4a')}${lamp(170, 146, 4, '#ff4a3a')}
    ${blur(
      `<rect y="206" width="320" height="114" fill="#0a1216"/>${[
        [70, '#ffc06a', 15],
        [112, '#ffb45a', 9],
        [250, '#ff9a4a', 14],
        [214, '#ffc06a', 8],
        [22, '#ff3a4a', 10],
        [297, '#2fe0c8', 9],
      ]
        .map(
          ([x, color, width]) =>
            `<ellipse cx="${x}" cy="252" rx="${width}" ry="50" fill="${color}" opacity=".6"/>`,
        )
        .join('')}`,
      4,
    )}
    <path d="M100,140 C104,92 136,72 164,72 C192,72 224,92 228,140 C214,130 204,130 196,138 C186,128 174,128 164,138 C154,128 142,128 132,138 C124,130 114,130 100,140 Z" fill="#a8241f"/><path d="M100,140 C104,92 136,72 164,72 C146,84 134,108 132,138 C124,130 114,130 100,140 Z" fill="#e0503a"/>
    <path d="M164,66 V74 M164,138 V196" stroke="#0a0a0c" stroke-width="3"/><circle cx="164" cy="154" r="12" fill="#120d0c"/><path d="M142,258 C140,210 146,176 156,168 H174 C184,176 190,210 188,258 Z" fill="#1c2026"/><path d="M142,258 C140,210 146,176 156,168 L152,258 Z" fill="#c8793a" opacity=".6"/><path d="M152,256 V284 M176,256 V284" stroke="#0c0c10" stroke-width="9"/>
    ${grain(0.55, 0.55)}
    <rect width="320" height="30" fill="#0a0806"/><rect y="290" width="320" height="30" fill="#0a0806"/><g fill="#f0d9b0">${times(8, (index) => `<rect x="${index * 42 + 2}" y="8" width="20" height="14" rx="4"/><rect x="${index * 42 + 2}" y="298" width="20" height="14" rx="4"/>`)}</g>`;
  },

  hyperreal: () => {
    const roll = dice(9);
    const fibres = times(420, (index) => {
      const angle = (index / 420) * Math.PI * 2 + roll() * 0.02;
      const [from, to] = [30 + roll() * 12, 58 + roll() * 20];
      const endAngle = angle + (roll() - 0.5) * 0.12;
      const isAmber = from < 37 && roll() < 0.6;
      const color = isAmber
        ? `hsl(${30 + roll() * 14},75%,${42 + roll() * 24}%)`
        : `hsl(${188 + roll() * 22},${40 + roll() * 30}%,${28 + roll() * 46}%)`;
      return `<path d="M${(Math.cos(angle) * from).toFixed(1)},${(Math.sin(angle) * from).toFixed(1)} L${(Math.cos(endAngle) * (isAmber ? to - 18 : to)).toFixed(1)},${(Math.sin(endAngle) * (isAmber ? to - 18 : to)).toFixed(1)}" stroke="${color}" stroke-width="${(0.6 + roll() * 1.5).toFixed(1)}"/>`;
    });
    const lash = (x: number, y: number, lean: number, length: number, halfWidth: number) =>
      `<path d="M${x - halfWidth},${y} Q${x + lean * 0.25},${y - length * 0.65} ${x + lean},${y - length} Q${x + lean * 0.4 + halfWidth},${y - length * 0.5} ${x + halfWidth},${y} Z"/>`;
    const opening =
      'M10,184 C50,110 112,82 172,84 C236,88 284,130 314,186 C270,226 220,244 164,244 C104,244 52,226 10,184 Z';
    return `${sky('#c98d70', '#e2ab8c', '#d09274')}
    <filter id="pores" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency=".16" numOctaves="3" seed="6"/><feDiffuseLighting surfaceScale="1.7" lighting-color="#fff"><feDistantLight azimuth="230" elevation="58"/></feDiffuseLighting></filter>
    <rect width="320" height="320" filter="url(#pores)" style="mix-blend-mode:multiply" opacity=".75"/>
    ${blur('<path d="M0,150 C50,70 120,48 180,50 C250,54 300,100 330,160" fill="none" stroke="#7a3f2c" stroke-width="9" opacity=".8"/><path d="M10,200 C60,250 120,262 170,262 C230,262 280,240 320,200" fill="none" stroke="#a85f48" stroke-width="9" opacity=".6"/>', 5)}
    <clipPath id="open"><path d="${opening}"/></clipPath><g clip-path="url(#open)">
      <rect width="320" height="320" fill="#e9e2e0"/>${glow(10, 190, 90, '#c8685a', 0.7)}${glow(314, 190, 80, '#c8685a', 0.55)}
      <g transform="translate(164,160)"><circle r="81" fill="#14262e"/><circle r="75" fill="#2f6a78"/><g stroke-linecap="round">${fibres}</g><circle r="79" fill="none" stroke="#0c1a22" stroke-width="9" opacity=".75"/><circle r="32" fill="#050608"/></g>
      ${glow(176, 214, 60, '#bff4ff', 0.5)}
      <path d="M120,116 L152,110 V146 L122,148 Z" fill="#f6fbff"/><path d="M120,138 L132,128 L140,136 L152,126 V146 L122,148 Z" fill="#7fa8c0"/><circle cx="204" cy="192" r="5" fill="#fff" opacity=".9"/>
      ${blur('<path d="M0,170 C50,96 112,70 172,72 C236,76 290,116 326,180 L320,60 H0 Z" fill="#1f0f0c" opacity=".8"/>', 7)}
    </g>
    <path d="${opening}" fill="none" stroke="#4a1f16" stroke-width="3.4"/>
    <g fill="#120a08">${times(46, (index) => {
      const t = index / 45;
      const x = 14 + t * 296;
      const y = 184 - Math.sin(Math.PI * (0.04 + t * 0.93)) * 100;
      return lash(x, y, (t - 0.42) * 92 + (roll() - 0.5) * 12, 44 + roll() * 22, 1.9);
    })}${times(30, (index) => {
      const t = index / 29;
      return lash(
        50 + t * 226,
        214 + Math.sin(Math.PI * t) * 30,
        (t - 0.5) * 34,
        -14 - roll() * 9,
        0.9,
      );
    })}</g>${vignette('#3a140c', 0.4)}`;
  },
};
