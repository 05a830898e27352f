import type { PageRoute } from '@/platform/navigation/routeConfig';
import type { RegistInfoField } from '@/shared/account/registration';
import {
  findFirstRegistRoute,
  findNextRegistRouteAfter,
  resolveRegistSaveRedirect,
} from './registRoutes';

// A field that a future server may require. This version has no question for it.
const UNKNOWN = 'blood_type' as RegistInfoField;

test.each<[RegistInfoField[], RegistInfoField | undefined, string]>([
  [['gender', 'interests'], undefined, '/(regist)/gender'],
  [['gender', 'interests'], 'gender', '/(regist)/interests'],
  [['birthday', 'interests'], 'relationship_status', '/(regist)/interests'],
  [['birthday'], 'relationship_status', '/(regist)/birthday'],
  [[], 'interests', '/(regist)/new-account'],
  [[UNKNOWN], undefined, '/(regist)/new-account'],
])('with %j missing, the page after %s is %s', (missRegistFields, field, route) => {
  expect(findNextRegistRouteAfter(field, { missRegistFields, localRegistInfo: {} })).toBe(route);
});

test('does not repeat answered and skipped questions', () => {
  const route = findFirstRegistRoute({
    missRegistFields: ['birthday', 'birthtime', 'birthplace', 'gender'],
    localRegistInfo: { birthday: '2000-01-01', birthplace: ' ' },
    skippedRegistFields: ['birthtime'],
  });
  expect(route).toBe('/(regist)/birth-place');
});

test.each<[RegistInfoField[], PageRoute | null, PageRoute, boolean]>([
  [[], '/ask', '/ask', true],
  [['birthtime'], null, '/', true],
  [['birthtime', 'gender'], '/ask', '/(regist)/birth-time', false],
  [[UNKNOWN], '/ask', '/ask', true],
  [[UNKNOWN, 'birthtime'], '/ask', '/ask', true],
])(
  'a save with %j still missing and %s pending opens %s',
  (missRegistFields, pendingRoute, route, shouldConsumePendingRoute) => {
    const context = { missRegistFields, pendingRoute, fallbackRoute: '/' } as const;
    expect(resolveRegistSaveRedirect(context)).toEqual({ route, shouldConsumePendingRoute });
  },
);
