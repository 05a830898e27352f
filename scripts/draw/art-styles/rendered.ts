import { vignette } from '../scenery';
import type { Studio } from '../studio';
import { faceFeatures } from './figure';

const COMMON = `precision highp float;
uniform float size;
uniform sampler2D paint;
float hash(vec2 p) { p = fract(p * vec2(123.34, 456.21)); p += dot(p, p + 45.32); return fract(p.x * p.y); }
float noise(vec2 p) {
  vec2 i = floor(p), f = fract(p); f = f * f * (3. - 2. * f);
  return mix(mix(hash(i), hash(i + vec2(1, 0)), f.x), mix(hash(i + vec2(0, 1)), hash(i + vec2(1, 1)), f.x), f.y);
}
float fbm(vec2 p) { float sum = 0., part = .5; for (int i = 0; i < 6; i++) { sum += part * noise(p); p = mat2(1.6, 1.2, -1.2, 1.6) * p; part *= .5; } return sum; }
float smin(float a, float b, float k) { float h = max(k - abs(a - b), 0.) / k; return min(a, b) - h * h * k * .25; }
float smax(float a, float b, float k) { return -smin(-a, -b, k); }
float ball(vec3 p, vec3 r) { float k0 = length(p / r), k1 = length(p / (r * r)); return k0 * (k0 - 1.) / k1; }
float rod(vec3 p, vec3 a, vec3 b, float ra, float rb) { vec3 pa = p - a, ba = b - a; float h = clamp(dot(pa, ba) / dot(ba, ba), 0., 1.); return length(pa - ba * h) - mix(ra, rb, h); }
float box(vec3 p, vec3 b, float r) { vec3 q = abs(p) - b + r; return length(max(q, 0.)) + min(max(q.x, max(q.y, q.z)), 0.) - r; }
float ring(vec3 p, float r, float thick) { return length(vec2(length(p.xz) - r, p.y)) - thick; }
mat2 turn(float a) { return mat2(cos(a), -sin(a), sin(a), cos(a)); }
`;

const RAY_MARCHING = `
vec2 map(vec3 p);
vec2 pick(vec2 a, vec2 b) { return a.x < b.x ? a : b; }
vec3 normalAt(vec3 p) { vec2 e = vec2(.002, 0); return normalize(vec3(map(p + e.xyy).x - map(p - e.xyy).x, map(p + e.yxy).x - map(p - e.yxy).x, map(p + e.yyx).x - map(p - e.yyx).x)); }
vec2 march(vec3 from, vec3 dir) { float t = 0.; for (int i = 0; i < 130; i++) { vec2 hit = map(from + dir * t); if (hit.x < .0015) return vec2(t, hit.y); t += hit.x * .75; if (t > 40.) break; } return vec2(-1.); }
float shadow(vec3 p, vec3 light) { float lit = 1., t = .04; for (int i = 0; i < 40; i++) { float d = map(p + light * t).x; lit = min(lit, 9. * d / t); t += clamp(d, .03, .3); if (lit < .01 || t > 7.) break; } return clamp(lit, 0., 1.); }
float hollow(vec3 p, vec3 n) { float dim = 0., part = 1.; for (int i = 1; i < 6; i++) { float h = .07 * float(i); dim += (h - map(p + n * h).x) * part; part *= .8; } return clamp(1. - 1.5 * dim, 0., 1.); }
vec3 look(vec3 eye, vec3 target, float zoom) { vec2 uv = (gl_FragCoord.xy / size - .5) * 2.; vec3 ahead = normalize(target - eye), side = normalize(cross(ahead, vec3(0, 1, 0))); return normalize(ahead * zoom + side * uv.x + cross(side, ahead) * uv.y); }
`;

const HEAD = `
float strands(vec3 p, float many) { return .012 * sin(atan(p.x, p.z + .3) * many + p.y * 2.); }
vec2 headAt(vec3 p) {
  float skull = smin(ball(p, vec3(.86, .88, .8)), ball(p - vec3(0, -.42, .14), vec3(.54, .5, .52)), .3);
  vec2 hit = vec2(min(skull, length(p - vec3(0, -.26, .82)) - .03), 1.);
  float cap = ball(p - vec3(0, .12, -.14), vec3(1.07, 1.07, 1.02)) + strands(p, 22.);
  cap = smax(cap, -ball(p - vec3(0, -.66, .95), vec3(.82, 1.2, .95)), .08);
  for (int i = 0; i < 5; i++) {
    float a = (float(i) - 1.8) * .36;
    vec3 q = p - vec3(sin(a) * .78, .5 - abs(a) * .2, cos(a) * .76);
    q.xz *= turn(-a); q.xy *= turn(a * .5 + .2);
    cap = smin(cap, ball(q, vec3(.21 + .12 * clamp(q.y, -.4, .4), .4, .13)), .09);
  }
  return pick(hit, vec2(cap, 2.));
}
`;

const GIRL = `${HEAD}
vec2 map(vec3 p) {
  vec2 hit = headAt(p);
  vec3 m = vec3(abs(p.x), p.yz);
  float locks = rod(m - vec3(.06 * sin(p.y * 3.), 0, 0), vec3(.88, .2, .2), vec3(.86, -1.3, .34), .2, .07);
  float back = ball(p - vec3(0, -.85, -.5), vec3(1.1, 1.3, .46)) + strands(p, 34.);
  hit = pick(hit, vec2(smin(locks, back, .2), 2.));
  hit = pick(hit, vec2(rod(p, vec3(0, -.7, -.05), vec3(0, -1.3, -.1), .2, .22), 1.));
  float body = smin(rod(p, vec3(0, -1.62, -.1), vec3(0, -3., -.1), .42, .62), rod(m, vec3(.3, -1.6, -.1), vec3(.78, -2.5, 0.), .3, .24), .2);
  hit = pick(hit, vec2(body, 3.));
  vec3 s = p - vec3(0, -1.28, -.02); s.y += .1 * s.z;
  hit = pick(hit, vec2(ring(s, .4, .17) + .01 * sin(atan(s.x, s.z) * 24.), 4.));
  return pick(hit, vec2(rod(p, vec3(.34, -1.36, .28), vec3(.5, -2.2, .62), .14, .17), 4.));
}
`;

export const RENDERED: Record<string, (studio: Studio) => string | Promise<string>> = {
  anime_3d: (studio) =>
    studio.shader(
      `${COMMON}${RAY_MARCHING}${GIRL}
void main() {
  vec3 eye = vec3(1.5, .2, 6.3), dir = look(eye, vec3(0, -.42, 0), 3.3), light = normalize(vec3(-.6, .8, .75));
  vec2 uv = gl_FragCoord.xy / size, hit = march(eye, dir);
  vec3 color = mix(vec3(1., .78, .6), vec3(.35, .72, .95), uv.y) + .45 * smoothstep(.5, 0., length(uv - vec2(.8, .75))) * vec3(1., .9, .6);
  if (hit.x > 0.) {
    vec3 p = eye + dir * hit.x, n = normalAt(p);
    vec3 base = hit.y < 1.5 ? vec3(1., .8, .68) : hit.y < 2.5 ? vec3(.93, .42, .26) : hit.y < 3.5 ? vec3(.98, .95, .88) : vec3(.16, .62, .68);
    if (hit.y < 1.5 && p.z > .2) { vec4 face = texture2D(paint, vec2(p.x * .47 + .5, p.y * .47 + .61)); base = mix(base, face.rgb, face.a); }
    float sun = dot(n, light) * .5 + .5, lit = shadow(p + n * .02, light);
    color = base * mix(vec3(.5, .38, .55), vec3(1.12, 1.05, .95), sun * mix(.45, 1., lit)) * mix(.55, 1., hollow(p, n));
    color += base * .35 * pow(1. - max(dot(n, -dir), 0.), 3.) + (hit.y == 2. ? .35 : .12) * pow(max(dot(reflect(dir, n), light), 0.), 24.);
  }
  gl_FragColor = vec4(pow(color, vec3(.92)), 1.);
}`,
      faceFeatures({ iris: ['#1f5a4a', '#6fe0a8'], line: '#4a2018' }),
    ),

  chibi: (studio) =>
    studio.shader(
      `${COMMON}${RAY_MARCHING}${HEAD}
vec2 map(vec3 p) {
  vec2 hit = headAt(p - vec3(0, .35, 0));
  vec3 m = vec3(abs(p.x), p.yz);
  hit = pick(hit, vec2(length(m - vec3(1.02, 1.08, -.1)) - .36, 2.));
  hit = pick(hit, vec2(smin(ball(p - vec3(0, -1.02, 0), vec3(.46, .5, .4)), ring(p - vec3(0, -1.28, 0), .38, .14), .2), 3.));
  hit = pick(hit, vec2(rod(m, vec3(.42, -.82, .05), vec3(.72, -1.12, .22), .14, .15), 1.));
  hit = pick(hit, vec2(rod(m, vec3(.2, -1.4, 0), vec3(.22, -1.72, .02), .15, .17), 1.));
  hit = pick(hit, vec2(ball(m - vec3(.23, -1.84, .1), vec3(.22, .16, .3)), 4.));
  return pick(hit, vec2(p.y + 2., 5.));
}
void main() {
  vec3 eye = vec3(-1.1, .5, 7.4), dir = look(eye, vec3(0, -.28, 0), 3.7), light = normalize(vec3(-.5, 1., .8));
  vec2 hit = march(eye, dir);
  vec3 color = vec3(1., .86, .42);
  if (hit.x > 0.) {
    vec3 p = eye + dir * hit.x, n = normalAt(p);
    vec3 base = hit.y < 1.5 ? vec3(1., .84, .74) : hit.y < 2.5 ? vec3(.45, .3, .75) : hit.y < 3.5 ? vec3(1., .42, .55) : hit.y < 4.5 ? vec3(.98) : vec3(1., .86, .42);
    if (hit.y < 1.5 && p.z > .3 && p.y > -.6) { vec4 face = texture2D(paint, vec2(p.x * .5 + .5, (p.y - .35) * .5 + .5)); base = mix(base, face.rgb, face.a); }
    float lit = shadow(p + n * .02, light);
    color = base * (mix(vec3(.62, .5, .62), vec3(1.08), (dot(n, light) * .5 + .5) * mix(.5, 1., lit))) * mix(.6, 1., hollow(p, n));
    if (hit.y < 4.5) color += .55 * smoothstep(.93, .97, dot(reflect(dir, n), normalize(vec3(-.5, .9, .9)))) + .25 * pow(1. - max(dot(n, -dir), 0.), 4.);
    else color = mix(color, vec3(1., .86, .42), smoothstep(3., 9., length(p.xz)));
  }
  gl_FragColor = vec4(color, 1.);
}`,
      '<g transform="translate(0,14)"><ellipse cx="112" cy="168" rx="14" ry="21" fill="#2a1a3a"/><ellipse cx="208" cy="168" rx="14" ry="21" fill="#2a1a3a"/><circle cx="107" cy="159" r="6" fill="#fff"/><circle cx="203" cy="159" r="6" fill="#fff"/><ellipse cx="84" cy="200" rx="15" ry="9" fill="#ff7d8a" opacity=".7"/><ellipse cx="236" cy="200" rx="15" ry="9" fill="#ff7d8a" opacity=".7"/><path d="M148,194 C152,204 168,204 172,194" fill="none" stroke="#7a2a3a" stroke-width="5" stroke-linecap="round"/></g>',
    ),

  hi_poly: (studio) =>
    studio.shader(
      `${COMMON}${RAY_MARCHING}${GIRL}
void main() {
  vec3 eye = vec3(-2.2, .3, 6.1), dir = look(eye, vec3(0, -.42, 0), 3.3), light = normalize(vec3(-.75, .7, .9));
  vec2 uv = gl_FragCoord.xy / size, hit = march(eye, dir);
  vec3 color = mix(vec3(.16, .17, .19), vec3(.46, .48, .52), smoothstep(.9, .1, length(uv - vec2(.4, .6))));
  if (hit.x > 0.) {
    vec3 p = eye + dir * hit.x, n = normalAt(p), half_ = normalize(light - dir);
    float lit = shadow(p + n * .02, light), raw = smoothstep(-.01, .01, p.x + .06);
    vec3 base = hit.y < 1.5 ? vec3(.86, .6, .48) : hit.y < 2.5 ? vec3(.2, .12, .09) : hit.y < 3.5 ? vec3(.22, .27, .36) : vec3(.62, .14, .12);
    if (hit.y < 1.5 && p.z > .2) { vec4 face = texture2D(paint, vec2(p.x * .47 + .5, p.y * .47 + .61)); base = mix(base, face.rgb, face.a); }
    base = mix(base, vec3(.66), raw);
    color = base * (.26 + 1.3 * max(dot(n, light), 0.) * lit + vec3(.2, .26, .36) * max(dot(n, vec3(.8, .1, -.2)), 0.) + .22 * max(n.y, 0.)) * mix(.35, 1., hollow(p, n));
    color += .4 * lit * pow(max(dot(n, half_), 0.), 46.) + vec3(.4, .55, .8) * .5 * pow(1. - max(dot(n, -dir), 0.), 4.);
    vec2 mesh = abs(fract(vec2(atan(p.x, p.z + .2) * 6.5, p.y * 6.5)) - .5);
    color = mix(color, vec3(.15, .85, 1.), raw * .8 * smoothstep(.43, .47, max(mesh.x, mesh.y)));
  }
  gl_FragColor = vec4(pow(color, vec3(.8)), 1.);
}`,
      faceFeatures({ iris: ['#3a2416', '#a8703a'], line: '#1f120e' }),
    ),

  miniature: async (studio) => {
    const scene = await studio.shader(
      `${COMMON}${RAY_MARCHING}
float tree(vec3 p, float s) { p /= s; float cone = max(dot(vec2(length(p.xz), p.y - .95), vec2(.88, .47)), -p.y + .2); cone = min(cone, max(dot(vec2(length(p.xz), p.y - 1.25), vec2(.88, .47)), -p.y + .62)); return cone * s; }
vec2 map(vec3 p) {
  float land = box(p - vec3(0, -.35, 0), vec3(2., .35, 2.), .12);
  float bump = ball(p - vec3(-1.05, -.1, -1.05), vec3(1.1, .75, 1.));
  land = smin(land, smax(bump, land - .9, .1), .25);
  float pond = ball(p - vec3(.95, .06, .95), vec3(.85, .2, .7));
  vec2 hit = vec2(smax(land, -pond, .06), 1.);
  hit = pick(hit, vec2(box(p - vec3(.9, -.17, .95), vec3(.95, .1, .9), .05), 2.));
  vec3 h = p - vec3(.55, .32, -.75);
  hit = pick(hit, vec2(box(h, vec3(.42, .36, .36), .03), 3.));
  vec3 r = h - vec3(0, .36, 0); 
  hit = pick(hit, vec2(max(dot(vec2(abs(r.z), r.y), vec2(.7, .714)) - .33, max(-r.y, abs(r.x) - .52)), 4.));
  hit = pick(hit, vec2(box(h - vec3(.22, .62, .1), vec3(.07, .2, .07), .01), 3.));
  hit = pick(hit, vec2(box(h - vec3(.05, -.14, .37), vec3(.09, .19, .02), .01), 6.));
  float woods = min(min(tree(p - vec3(-1.2, .55, -1.), .8), tree(p - vec3(-.45, .2, -1.5), .7)), min(tree(p - vec3(-1.55, .05, .1), .62), tree(p - vec3(1.6, 0, -1.5), .62)));
  woods = min(woods, min(tree(p - vec3(-1.3, 0, 1.3), .72), tree(p - vec3(-.7, .3, -.6), .5)));
  hit = pick(hit, vec2(woods, 5.));
  hit = pick(hit, vec2(rod(p, vec3(-.2, .12, .55), vec3(-.2, .3, .55), .1, .06), 4.));
  hit = pick(hit, vec2(length(p - vec3(-.2, .43, .55)) - .08, 7.));
  return pick(hit, vec2(p.y + .72, 8.));
}
void main() {
  vec3 eye = vec3(5.6, 5.4, 7.2), dir = look(eye, vec3(0, .02, 0), 4.1), light = normalize(vec3(-.55, 1., .35));
  vec2 hit = march(eye, dir);
  vec3 p = eye + dir * hit.x, n = normalAt(p);
  vec3 base = hit.y < 1.5 ? mix(vec3(.5, .33, .2), vec3(.5, .75, .28) + .1 * noise(p.xz * 14.), smoothstep(.3, .7, n.y)) : hit.y < 2.5 ? vec3(.2, .66, .85) : hit.y < 3.5 ? vec3(.98, .93, .82) : hit.y < 4.5 ? vec3(.92, .3, .2) : hit.y < 5.5 ? vec3(.13, .5, .3) : hit.y < 6.5 ? vec3(.45, .25, .14) : hit.y < 7.5 ? vec3(1., .82, .68) : vec3(.93, .86, .78);
  float lit = shadow(p + n * .02, light);
  vec3 color = base * (vec3(.42, .46, .58) + vec3(.85, .78, .62) * max(dot(n, light), 0.) * lit) * mix(.5, 1., hollow(p, n));
  if (hit.y == 2.) color += .5 * pow(max(dot(reflect(dir, normalize(n + .05 * noise(p.xz * 20.))), light), 0.), 30.) + .08;
  gl_FragColor = vec4(pow(color, vec3(.85)), 1.);
}`,
    );
    return `${scene}<filter id="tilt" x="0" y="0" width="100%" height="100%"><feGaussianBlur stdDeviation="5" edgeMode="duplicate"/></filter>
    <linearGradient id="far" x2="0" y2="1"><stop offset=".16" stop-color="#fff"/><stop offset=".38" stop-color="#000"/><stop offset=".66" stop-color="#000"/><stop offset=".9" stop-color="#fff"/></linearGradient>
    <mask id="depth"><rect width="320" height="320" fill="url(#far)"/></mask><g mask="url(#depth)"><g filter="url(#tilt)">${scene}</g></g>`;
  },

  realistic: async (studio) => `${await studio.shader(
    `${COMMON}
float land(vec2 p) {
  float h = 0., part = 1.; vec2 q = p * .32 + vec2(4.3, 1.7);
  for (int i = 0; i < 8; i++) { float r = 1. - abs(noise(q) * 2. - 1.); h += part * r * r; q = mat2(1.6, 1.2, -1.2, 1.6) * q; part *= .4; }
  return (h - .52) * 3.3 * smoothstep(3.5, 13., p.y + abs(p.x) * .7) - .12;
}
vec3 skyAt(vec3 d) {
  vec3 sky = mix(vec3(1., .72, .46), vec3(.28, .46, .72), pow(clamp(d.y * 2.4, 0., 1.), .6));
  float cloud = smoothstep(.45, .85, fbm(d.xz / (d.y + .12) * .9 + 3.));
  return mix(sky, vec3(1., .86, .74), cloud * .75) + vec3(1., .6, .3) * .8 * pow(max(dot(d, normalize(vec3(-.5, .16, 1.))), 0.), 18.);
}
vec3 viewAt(vec3 from, vec3 d) {
  float t = .5; vec3 light = normalize(vec3(-.75, .34, .25));
  for (int i = 0; i < 220; i++) {
    vec3 p = from + d * t; float gap = p.y - land(p.xz);
    if (gap < .002 * t) {
      vec2 e = vec2(.004 * t, 0.);
      vec3 n = normalize(vec3(land(p.xz - e) - land(p.xz + e), 2. * e.x, land(p.xz - e.yx) - land(p.xz + e.yx)));
      float grainy = noise(p.xz * 30.), lit = max(dot(n, light), 0.);
      vec3 base = mix(vec3(.2, .17, .15), vec3(.1, .15, .07), smoothstep(1.3, .6, p.y + grainy * .3) * smoothstep(.3, .6, n.y));
      base = mix(base, vec3(.92, .94, 1.), smoothstep(1.5, 2.3, p.y + grainy * .5) * smoothstep(.25, .6, n.y));
      vec3 color = base * (vec3(.28, .36, .52) + vec3(2.3, 1.6, 1.) * lit);
      return mix(color, skyAt(normalize(vec3(d.x, .06, d.z))), 1. - exp(-t * .035));
    }
    t += max(gap * .35, .01 * t); if (t > 30.) break;
  }
  return skyAt(d);
}
void main() {
  vec2 uv = (gl_FragCoord.xy / size - .5) * 2.;
  vec3 eye = vec3(0, .5, 0), d = normalize(vec3(uv.x, uv.y + .12, 1.75));
  vec3 color;
  if (d.y < -.004 && land((eye + d * (-eye.y / d.y)).xz) < 0.) {
    vec3 p = eye + d * (-eye.y / d.y);
    vec3 n = normalize(vec3(.05 * (fbm(p.xz * vec2(5., 14.)) - .5), 1., .09 * (fbm(p.xz * vec2(5., 14.) + 7.) - .5)));
    vec3 r = reflect(d, n); r.y = abs(r.y);
    color = mix(vec3(.03, .1, .13), viewAt(p, r), .35 + .6 * pow(1. - max(dot(n, -d), 0.), 3.));
  } else color = viewAt(eye, d);
  gl_FragColor = vec4(mix(vec3(dot(color, vec3(.33))), color, 1.3) / (color + .5) * 1.5, 1.);
}`,
  )}
  <path d="M150,320 C168,282 196,272 232,270 C270,268 300,276 320,290 V320 Z" fill="#17130f"/>
  <g><path d="M236,272 L238,236 L234,204 C234,194 240,190 248,190 C256,190 262,194 262,204 L258,236 L260,272 H251 L248,242 L245,272 Z" fill="#1f2430"/><path d="M233,236 L231,206 C231,192 238,187 248,187 C258,187 265,192 265,206 L263,236 Z" fill="#b5301f"/><path d="M239,196 H257 V226 H239 Z" fill="#39413a"/><circle cx="248" cy="178" r="8.5" fill="#3a2418"/><path d="M233,196 L231,232" stroke="#ffb884" stroke-width="2.4" opacity=".8"/></g>${vignette('#000', 0.35)}`,
};
