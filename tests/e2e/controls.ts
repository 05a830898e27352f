import type { Locator, Page } from '@playwright/test';

export const button = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('button', { name, exact: true });
export const field = (page: Page, name: string | RegExp): Locator =>
  page.getByRole('textbox', { name, exact: true });
