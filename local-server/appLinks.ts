import { Hono } from 'hono';
import { buildAndroidAssetLinks, buildAppleAppSiteAssociation } from '@/shared/config/deep-links';

/** The files with which phones verify the site before they open its links in the app. */
export const appLinks = new Hono()
  .get('/.well-known/assetlinks.json', (c) => c.json(buildAndroidAssetLinks()))
  .get('/.well-known/apple-app-site-association', (c) => c.json(buildAppleAppSiteAssociation()));
