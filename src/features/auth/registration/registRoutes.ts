import type { Href } from 'expo-router';
import type { PageRoute } from '@/platform/navigation/routeConfig';
import {
  getRemainingCollectRegistFields,
  isRegistInfoComplete,
  type RegistInfoField,
} from '@/shared/account/registration';

export type RegistStep = { route: PageRoute; field?: RegistInfoField };

/** The fields missing on the server, and the user's unsaved answers and skipped questions. */
export type RegistRouteContext = Parameters<typeof getRemainingCollectRegistFields>[0];

/** The last page, which saves the answers. */
export const REGIST_NEW_ACCOUNT_ROUTE = '/(regist)/new-account';

export const REGISTRATION_STEPS: readonly RegistStep[] = [
  { route: '/(regist)/birthday', field: 'birthday' },
  { route: '/(regist)/birth-time', field: 'birthtime' },
  { route: '/(regist)/birth-place', field: 'birthplace' },
  { route: '/(regist)/gender', field: 'gender' },
  { route: '/(regist)/name', field: 'chinese_name' },
  { route: '/(regist)/relationship', field: 'relationship_status' },
  { route: '/(regist)/interests', field: 'interests' },
  { route: REGIST_NEW_ACCOUNT_ROUTE },
];

export const REGISTRATION_TOTAL_STEPS = REGISTRATION_STEPS.length;

/**
 * Returns the number of the field's step, counted from 1, or 0 for an unknown field. Without a
 * field, returns the number of the last step.
 */
export function getRegistStepNumber(field: RegistInfoField | undefined): number {
  return REGISTRATION_STEPS.findIndex((step) => step.field === field) + 1;
}

export function isRegistFieldFilled(field: RegistInfoField, context: RegistRouteContext): boolean {
  return !getRemainingCollectRegistFields(context).includes(field);
}

export function findFirstRegistRoute(context: RegistRouteContext): PageRoute {
  return findNextRegistRouteAfter(undefined, context);
}

/**
 * Returns the page of the next open question after `field`, or else of the first open question. If
 * no question is open, returns the last page.
 */
export function findNextRegistRouteAfter(
  field: RegistInfoField | undefined,
  context: RegistRouteContext,
): PageRoute {
  const remaining = getRemainingCollectRegistFields(context);
  const position = field ? getRegistStepNumber(field) : 0;
  const next = [...REGISTRATION_STEPS.slice(position), ...REGISTRATION_STEPS].find(
    (step) => step.field && remaining.includes(step.field),
  );
  return next?.route ?? REGIST_NEW_ACCOUNT_ROUTE;
}

/**
 * Returns the page to open after the answers have been saved: the first open question if a required
 * answer is still missing, otherwise the pending page or else the fallback page.
 */
export function resolveRegistSaveRedirect({
  missRegistFields,
  pendingRoute,
  fallbackRoute,
}: {
  missRegistFields: readonly RegistInfoField[];
  pendingRoute: Href | null;
  fallbackRoute: Href;
}): { route: Href; shouldConsumePendingRoute: boolean } {
  // Ignores fields without a question, because the user couldn't fill them in.
  const askable = missRegistFields.filter((field) => getRegistStepNumber(field) > 0);
  return isRegistInfoComplete(askable)
    ? { route: pendingRoute ?? fallbackRoute, shouldConsumePendingRoute: true }
    : {
        route: findFirstRegistRoute({ missRegistFields, localRegistInfo: {} }),
        shouldConsumePendingRoute: false,
      };
}
